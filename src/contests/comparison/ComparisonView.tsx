/*
 * Draws a lane for each racer and counts down to the end of the race. draw builds the lanes from
 * the data the view was opened with and starts a tick every second. At 0 the tick removes itself
 * and awaitResult asks for the race; once it is over, this view closes and the reply goes to
 * openRace. The goal and the remaining time come from LoginData, not from the view's data.
 */
import { Caption, ComHead, colours, Fit, HudButton, Panel, TextButton } from "#core/kit/index.ts";
import { RankBadge } from "#core/kit/ranks/RankRow.tsx";
import { Retry } from "#core/net/Retry.ts";
import { unasked } from "#core/net/unasked.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, Layout, Node, Skeleton, Sprite, tween, use } from "#engine";
import { fetchRace, isRaceOver, openRace, raceImages, shortName } from "./state.ts";
import { PrestigeTip, RewardsTip } from "./tips.tsx";
import type { ComparisonRacer, ComparisonShowReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /**
     * When set, onOpen shows the greeting first and holds the guide back until it has closed.
     */
    ComparisonView: ComparisonShowReply & { isShowStart?: boolean };
  }
}

const onWater = { outlineColor: colours.blueEdge };
/**
 * The first two are x positions in the lane, start and length; the speed is in the same units per
 * second.
 */
const [trackStart, trackLength, duckSpeed] = [-198, 444, 100];

/** A lane: the racer's duck swims from where the player last saw it to where it is now. */
function ComparisonMatchItem({ racer, need, isLast }: { racer: ComparisonRacer; need: number; isLast: boolean }) {
  const { uid, rank, now, last } = racer;
  // With a need of 200, a value of 50 lies at -198 + 0.25 * 444 = -87, and 200 lies at the end of
  // the track, 246. The need must not be 0.
  const placeOf = (value: number) => trackStart + (value / need) * trackLength;
  // The player's own duck has look 1, and all others share look 2.
  const look = uid === LoginData.uid ? 1 : 2;
  const duck = (
    <Node name="Duck" x={placeOf(last)}>
      <Skeleton src={`spine/comparison/duck_${look}`} animation="swim" x={26} y={-60} />
      <Sprite src={`${raceImages}ui_img${look}`} x={26} y={52}>
        <Caption
          name="Score"
          string={String(now)}
          fontSize={24}
          outlineColor={look === 1 ? colours.orangeEdge : colours.blueEdge}
          y={2}
        />
      </Sprite>
    </Node>
  );
  // The duck starts at the last seen value and moves only if there was progress. The time follows
  // from the distance, so all ducks swim equally fast: from -198 to -87 takes 1.11 seconds.
  if (now > last)
    tween(duck)
      .to((placeOf(now) - duck.x) / duckSpeed, { x: placeOf(now) })
      .start();
  return (
    <Node name="ComparisonMatchItem" size={[730, 164]}>
      {!isLast && <Sprite src={`${raceImages}rope`} y={-82} />}
      <ComHead data={racer} scale={0.84} x={-292} y={14} />
      <Caption
        {...onWater}
        string={shortName(racer)}
        fontSize={22}
        x={-292}
        y={-50}
        components={[use(Fit, { width: 130 })]}
      />
      {rank <= 3 && <RankBadge rank={rank} scale={0.6} x={-336} y={52} />}
      {duck}
    </Node>
  );
}

/** The track of the prestige race. */
export class ComparisonView extends BaseView<"ComparisonView"> {
  private lanes = <Layout type="column" align="center" width={730} y={-10} />;
  private aim!: Label;
  private remain!: Label;
  /**
   * One attempt to get the result. It succeeds when the race is over by the stored state, not by
   * the reply that is passed in.
   */
  private awaitResult = new Retry((ended) => {
    const onReply = (reply: ComparisonShowReply) => {
      // Reported before the view is checked, so the attempt is settled even if the view has gone
      // in the meantime.
      ended(isRaceOver());
      if (!isRaceOver() || !this.isValid) return;
      this.close();
      openRace(reply);
    };
    // A failed request must be reported as well, or this attempt would never end.
    fetchRace({}, onReply, () => ended(false));
  }, this);

  override render() {
    return (
      <Panel title="ui_selectionNew1" onBack={() => this.close()}>
        <Sprite src={`${raceImages}pool`} />
        <Sprite src={`${raceImages}finish`} x={310} y={-10} />
        {this.lanes}
        <Sprite src={`${raceImages}board`} size={[540, 132]} x={-40} y={502} />
        <Caption {...onWater} name="Aim" ref={(label) => (this.aim = label)} fontSize={38} x={-40} y={526} />
        <Caption
          {...onWater}
          name="Remain"
          ref={(label) => (this.remain = label)}
          fontSize={26}
          color={0xfff08a}
          x={-40}
          y={480}
        />
        <HudButton
          name="BtnGift"
          icon={`${raceImages}gift`}
          text="lottery7"
          x={300}
          y={510}
          onClick={() => this.node.add(<RewardsTip rankRewards={this.data.rankRewards} />)}
        />
        <TextButton
          name="BtnMorePrestige"
          text="ui_selectionNew6"
          colour="orange"
          size={[320, 100]}
          y={-520}
          onClick={() => this.node.add(<PrestigeTip leave={() => this.close()} />)}
        />
      </Panel>
    );
  }

  override async onOpen() {
    // The greeting lies over the track, so the guide waits until it has closed.
    if (this.data.isShowStart) await openView(ViewType.ComparisonStartView).closed;
    services.showGuide?.(GuideEventType.GuideInComparison, 0);
  }

  override draw() {
    const { list } = this.data;
    // The fallback also replaces a 0, because the lanes divide by this number.
    const need = LoginData.selectionNew?.needPrestige || 1;
    this.aim.string = i18n.t("ui_selectionNew7", { 1: need });
    // New lanes put the ducks back at their last seen places, so each redraw plays the swim again.
    this.lanes.removeChildren();
    for (const racer of list)
      this.lanes.add(<ComparisonMatchItem racer={racer} need={need} isLast={racer === list.at(-1)} />);
    // tick takes itself off the schedule at 0, so a redraw has to put it back. The direct call
    // that follows fills in the time without a second's delay.
    this.schedule(this.tick, 1);
    this.tick();
  }

  private tick = () => {
    // A missing race counts as 0 and so leads straight to asking for the result.
    const seconds = LoginData.selectionNew?.endRemain ?? 0;
    this.remain.string = i18n.t("park71") + formatTimeUnit(1000 * seconds);
    if (seconds > 0) return;
    // Without this, every further second at 0 would start awaitResult again.
    this.unschedule(this.tick);
    unasked(() => this.awaitResult.start());
  };
}
