/*
 * Lists the race's members from the reply that `openRace` fetched, under a header that follows the
 * stored race. It scrolls to the player's own row, tells how many trophies the next reward still
 * needs, and offers a help panel with the worth of each listed outcome. Panel and mask are
 * switched on and off together, except during the guide, when the mask comes back late.
 */
import { colours, Dialog, IconButton, Line, Name } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { RankRow, rankRowHeight } from "#core/kit/ranks/RankRow.tsx";
import { RewardChip } from "#core/kit/rewards/RewardChip.tsx";
import { tgaLog } from "#core/net/logs.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { handleRewardsToArray } from "#core/utils/rewards.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { fill, type Label, Layout, Node, Sprite, stopTweens, tween } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { Day3ProItem } from "./Day3ProItem.tsx";
import { takeRace, trophyIcon } from "./Day3Proxy.ts";
import type { Day3MemberRecord } from "./wire.ts";

/**
 * The whole reply is the view's data, so whoever opens the view has to fetch it first.
 */
declare module "#core/feature.ts" {
  interface Views {
    Day3View: Reply<"/activity-day3/show">;
  }
}

const guide = GuideEventType.GuideDay3Event;

/** The outcomes that earn trophies, each with its position in `day3StarConfig`. */
const outcomes = [
  { name: "helpAttck1", text: "ui_dice40", position: 0 },
  { name: "helpSteal1", text: "ui_dice41", position: 3 },
  { name: "helpSteal2", text: "ui_dice42", position: 4 },
  { name: "helpAd1", text: "ui_dice43", position: 5 },
  { name: "helpDay3Card", text: "ui_dice44", position: 7 },
] as const;

/**
 * A row shows at most two rewards, and the player's own row is wider than the others, 600 against
 * 572.
 */
const Day3Item = listRow([600, rankRowHeight], (member: Day3MemberRecord) => (
  <RankRow
    rank={member.rank}
    player={member}
    score={String(member.star)}
    scoreIcon={trophyIcon}
    width={member.uid === LoginData.uid ? 600 : 572}
  >
    {handleRewardsToArray(member.rewards)
      .slice(0, 2)
      .map((reward) => (
        <RewardChip {...reward} />
      ))}
  </RankRow>
));

/**
 * Starts inactive. Rows stand 64 apart, from y 132 down to -124 for the fifth. An outcome missing
 * from the config shows "-", while a worth of 0 is still shown as "0".
 */
function HelpPanel() {
  return (
    <Sprite name="rules" src="image/kit/info" size={[400, 370]} x={100} y={-40} active={false}>
      {outcomes.map(({ name, text, position }, index) => (
        <Node y={132 - index * 64}>
          <Name text={text} fontSize={30} anchor={[0, 0.5]} x={-164} />
          <Sprite src={trophyIcon} size={[48, 48]} x={80} />
          <Name name={name} string={String(LoginData.day3StarConfig[position]?.num ?? "-")} x={140} />
        </Node>
      ))}
    </Sprite>
  );
}

/** The ranking of the running race. */
export class Day3View extends BaseView<"Day3View"> {
  private list!: BaseList<Day3MemberRecord>;
  private toGo!: Label;
  private toGoIcon = <Sprite name="avgIcon" src={trophyIcon} size={[40, 40]} />;
  private rules!: Node;
  private rulesMask!: Node;

  override render() {
    const dialog = (
      <Dialog title="ui_dice48" width={670} spacing={10} onClose={() => this.close()}>
        <Day3ProItem name="day3ProItem" />
        <Node size={[600, 64]}>
          <Layout type="row" align="center" spacing={6} height={44}>
            <Line name="avgLabel" ref={(label) => (this.toGo = label)} text="ui_dice46" color={colours.text} />
            {this.toGoIcon}
            <Line text="ui_dice47" color={colours.text} />
          </Layout>
          <IconButton kind="info" name="BtnHelp" x={264} onClick={() => this.helpBtnClick()} />
        </Node>
        <Node name="scroller" size={[600, 660]}>
          <BaseList
            name="baseList"
            ref={(list) => (this.list = list as BaseList<Day3MemberRecord>)}
            item={Day3Item}
            layoutType="vertical"
            spacing={8}
            size={[600, 660]}
          />
        </Node>
      </Dialog>
    );
    dialog.addComponent(MenuCover);
    // Added before the panel, so it lies beneath it but over the dialog: a tap beside the panel
    // closes the panel rather than reaching the ranking.
    this.rulesMask = dialog.add(
      <Node name="rulesMask" margins={fill} active={false} touch={{ end: () => this.hideRules() }} />,
    );
    this.rules = dialog.add(<HelpPanel />);
    return dialog;
  }

  /**
   * Fills the ranking from the view's data; the header above it reads the stored race instead.
   */
  override draw() {
    const { day3, day3Members } = this.data;
    // `openRace` has stored this very object already. Comparing identity avoids a needless refresh
    // event, yet takes in a reply that has not been stored.
    if (day3 !== QipanInfoData.day3) takeRace(day3);
    // With 28 stars of 40 the line asks for 12 more. At or beyond the goal this is 0, and both the
    // number and its trophy disappear.
    const toGo = Math.max(0, day3.needStar - day3.star);
    this.toGo.values = { 1: toGo || "" };
    this.toGoIcon.active = toGo > 0;
    this.list.replaceAll(day3Members);
  }

  override onInitComplelte() {
    const own = this.data.day3Members.findIndex(({ uid }) => uid === LoginData.uid);
    // `findIndex` gives -1 when the player is not among the members; the list then starts at the
    // top.
    this.list.scrollToIndex(Math.max(0, own));
  }

  override onEffectComplete() {
    // The second guide step is requested from the first one's callback, and the help panel opens
    // from the second's. Without a guide service nothing happens.
    services.showGuide?.(guide, 1, () => services.showGuide?.(guide, 2, () => this.introduceRules()));
  }

  /** The tap that ends the guide must not dismiss the panel too. */
  private introduceRules() {
    // The guide's callback may come after the view has been closed.
    if (!this.node.isValid) return;
    this.helpBtnClick();
    this.rulesMask.active = false;
    // Copies the panel's state instead of setting `true`: if the panel was closed by its button in
    // the meantime, an active mask would be left over with nothing to dismiss.
    this.scheduleOnce(() => (this.rulesMask.active = this.rules.active), 1.3);
  }

  /**
   * Works as a switch: a second tap on the button hides the panel. Only opening is logged.
   */
  private helpBtnClick() {
    if (this.rules.active) return this.hideRules();
    this.rules.active = this.rulesMask.active = true;
    // A quick close and reopen may leave the former tween running, and it would go on changing the
    // scale that is reset here.
    stopTweens(this.rules);
    this.rules.scale = 0;
    tween(this.rules).to(0.3, { scale: 1 }, "backOut").start();
    tgaLog("townRace", { townRace_help: 1 });
  }

  private hideRules() {
    this.rules.active = this.rulesMask.active = false;
  }
}
