import { submit } from "#core/data/claim.ts";
import { Caption, colours, Follow } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/ways.ts";
import { Button, type Label, type NodeProps, Sprite, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** Whether a race is over and its reward for the rank not yet claimed. */
export const isRankRewardWaiting = () => QipanInfoData.day3.endRemain < 1 && Boolean(QipanInfoData.day3.rankRewards);

function openRace() {
  services.nextGuide?.(GuideEventType.GuideDay3Event, 0);
  if (QipanInfoData.day3.endRemain < 1 && !isRankRewardWaiting()) return openView(ViewType.Day3RulesView);
  submit(
    ServerMsg.activity_day3_show,
    {},
    {
      method: "GET",
      onReply: ({ day3, day3Members }) => {
        QipanInfoData.day3 = day3;
        if (isRankRewardWaiting()) openView(ViewType.Day3RewardView);
        else openView(ViewType.Day3View, day3Members);
      },
    },
  );
}

/** A podium that shows the player's rank while the three-day race runs, and leads to the race. */
export function RaceRankButton({ isOnMap, ...place }: NodeProps & { isOnMap?: boolean }) {
  let rank!: Label;
  const run = () => {
    rank.string = String(QipanInfoData.day3.rank);
    rank.node.active = QipanInfoData.day3.endRemain > 0;
  };
  const follow = use(Follow, { events: [EventConst.ActivityDay3Refresh, EventConst.EndRollEffectEventFunc], run });
  // A drag that starts on it moves the map, and cancels the tap.
  const button = use(Button, { onClick: openRace, swallow: !isOnMap });
  return (
    <Sprite src="image/dice/race_podium" {...place} components={[button, follow]}>
      <Caption
        name={isOnMap ? "CenterRankCnt" : "CenterRankCnt2"}
        ref={(label) => (rank = label)}
        y={-30}
        fontSize={32}
        outlineColor={colours.orangeEdge}
      />
    </Sprite>
  );
}
