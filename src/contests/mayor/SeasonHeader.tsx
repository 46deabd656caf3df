/*
 * Lays out the top of the pass: month, countdown, a note on what the next videos unlock, and a
 * figure on the right. Two conditions shape it. Whether videos are still needed decides the note's
 * height and whether the help button is active, and the paid switch in the login data decides
 * between the VIP offer and the plain mayor. Everything is worked out from `season` and the login
 * data at each render, and the header keeps no state of its own.
 */
import type { Deadline } from "#core/data/Deadline.ts";
import { isVip } from "#core/data/queries.ts";
import { Caption, colours, Rays, TextButton } from "#core/kit/index.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { timeOr } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Node, RichText, Skeleton, Sprite } from "#engine";
import { needsVideos, unlockText } from "./levels.ts";
import type { BestMayorData } from "./wire.ts";

/** The season with its time left, and the two ways to the special rewards: videos and the VIP card. */
export function SeasonHeader({ season, deadline }: { season: BestMayorData; deadline: Deadline }) {
  const { month } = season;
  // False for a VIP, and once `videoMax` is 0. The help button is then inactive, and the note
  // drops from y 11 to -30 into the space it leaves.
  const hasVideos = needsVideos(season);
  // `deadline.left` is read at the tap, not at the render, so the help view gets the time left at
  // that moment.
  const openHelp = () => openView(ViewType.BestMayorHelpView, { month, remainTime: deadline.left });
  return (
    <Sprite src="image/bestMayor/header">
      <Caption
        name="countLab"
        text="ui_battle_pass7"
        values={{ 1: month }}
        anchor={[0, 0.5]}
        x={-326}
        y={84}
        fontSize={38}
        outlineColor={colours.purpleEdge}
      />
      <TimePill
        size={[200, 44]}
        x={4}
        y={84}
        isPlain
        hasClock
        time={{ name: "timeLab", fontSize: 22, format: timeOr("ui_battle_pass18"), deadline }}
      />
      <Sprite src="image/bestMayor/note" x={-120} y={hasVideos ? 11 : -30}>
        <RichText name="descLab" string={unlockText(season)} fontSize={26} color={colours.white} align="center" />
      </Sprite>
      <TextButton
        name="helpBtn"
        active={hasVideos}
        text="ui_battle_pass41"
        isSmall
        size={[280, 72]}
        colour="orange"
        x={-120}
        y={-76}
        onClick={openHelp}
      />
      {LoginData.paid?.switch ? (
        <VipOffer />
      ) : (
        <Skeleton name="roleNode" src="spine/bestMayor/mayor" animation="idle" x={226} />
      )}
    </Sprite>
  );
}

function VipOffer() {
  // Without the card the figure stands at y 36, which leaves room for the button at -76. With it,
  // the figure rests at 0 and there is no button.
  const isOffered = !isVip();
  return (
    <Node name="vipNode" x={226}>
      <Rays side={240} y={isOffered ? 36 : 0} />
      <Skeleton src="spine/bestMayor/vip" animation={isOffered ? "idle" : "rest"} y={isOffered ? 36 : 0} />
      {isOffered && (
        <TextButton
          name="vipBtn"
          text="ui_battle_pass36"
          isSmall
          size={[220, 72]}
          colour="yellow"
          y={-76}
          onClick={() => openView(ViewType.PaidVipBroadView)}
        />
      )}
    </Node>
  );
}
