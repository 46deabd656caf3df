import { Caption, colours, Follow } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { i18n } from "#core/text/i18n.ts";
import { Button, type Label, type NodeProps, Sprite, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { isRaceRunning, openRace } from "./Day3Proxy.ts";

function onClick() {
  services.nextGuide?.(GuideEventType.GuideDay3Event, 0);
  return openRace();
}

/** A podium, on the map or as a button, that shows the player's rank while the three-day race runs, and leads to the race. */
export function RaceRankButton({ isOnMap, ...place }: NodeProps & { isOnMap?: boolean }) {
  let rank!: Label;
  const run = () => {
    const { rank: place } = QipanInfoData.day3;
    // The race's own badge, right below the button, has the bare number.
    rank.string = isOnMap ? String(place) : i18n.t("guildMatch17", { 1: place });
    rank.node.active = isRaceRunning();
  };
  const follow = use(Follow, { events: [EventConst.ActivityDay3Refresh, EventConst.EndRollEffectEventFunc], run });
  // A drag that starts on it moves the map, and cancels the tap.
  const button = use(Button, { onClick, swallow: !isOnMap });
  const picture = isOnMap ? "image/dice/race_podium" : "image/kit/hud_round";
  return (
    <Sprite src={picture} {...place} components={[button, follow]}>
      {!isOnMap && <Sprite src="image/dice/race_steps" y={6} />}
      <Caption
        name={isOnMap ? "CenterRankCnt" : "CenterRankCnt2"}
        ref={(label) => (rank = label)}
        y={isOnMap ? -30 : -46}
        fontSize={isOnMap ? 32 : 28}
        outlineColor={colours.orangeEdge}
      />
    </Sprite>
  );
}
