/*
 * Shows what the final box can contain and, below it, either the reason that it stays shut or a
 * progress bar with the opening button. Each draw refreshes the season data from the record and
 * rebuilds the range cells and the foot from it. Opening sends a claim, and its reply goes into
 * the season data before the pass view is told and the dialog closes.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import {
  Bar,
  colours,
  Dialog,
  ItemRow,
  Line,
  Name,
  Rays,
  RewardCell,
  SectionTitle,
  TextButton,
  Tile,
} from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, Sprite } from "#engine";
import {
  isBattlePassLvlFinal,
  mainImage,
  passImage,
  passRecord,
  refreshData,
  smash,
  takeSeason,
} from "../model/PetSmashProxy.ts";

const slots = 3;

/** The text key of what keeps the box shut, if anything does. */
function obstacle(): TextKey | null {
  // The order of the tests picks the text when several obstacles hold: without the ticket and with
  // no boxes left, the player reads about the ticket first.
  const { hasBuy, final } = smash.Data.battlePassNew;
  if (!hasBuy) return "ui_pets308";
  if (final.limit < 1) return "ui_pets309";
  return isBattlePassLvlFinal() ? null : "ui_pets310";
}

/**
 * The amount is a range, so the cell gets a count of 0 and the ends are written below it: [5, 10]
 * is joined as "5~10".
 */
const RangeCell = ({ type, range }: { type: string; range: number[] }) => (
  <Node size={[150, 156]}>
    <RewardCell data={{ type, cnt: 0 }} y={20} />
    <Name string={range.map((count) => formatNum(count)).join("~")} fontSize={26} y={-62} />
  </Node>
);

/** What the box after the last level of the pass holds, and its opening. */
export class PetSmashBattlePassBoxView extends BaseView {
  /**
   * Both nodes outlive a draw, which swaps only their children and leaves the rest of the dialog
   * alone.
   */
  private ranges = <Layout type="row" align="center" spacing={16} height={156} />;
  private foot = <Layout type="column" align="center" spacing={16} />;

  override readonly record = passRecord;

  override render() {
    return (
      <Dialog title="ui_pets298" spacing={16} onClose={() => this.close()}>
        <Node size={[300, 160]}>
          <Rays side={300} />
          <Sprite src={passImage("box")} />
        </Node>
        <ItemRow tile={<Tile src={mainImage("team")} colour="purple" />}>
          <Name text="ui_pets304" />
          <Line text="ui_pets306" />
        </ItemRow>
        <SectionTitle text="ui_pets305" />
        {this.ranges}
        {this.foot}
      </Dialog>
    );
  }

  override draw() {
    refreshData(passRecord.value);
    const { cnt, max, rewards } = smash.Data.battlePassNew.final;
    const reason = obstacle();
    this.ranges.removeChildren();
    for (const reward of rewards.slice(0, slots)) {
      // One record stands for one reward type: only its first entry is used, and an empty record
      // adds no cell.
      const [range] = Object.entries(reward);
      if (range) this.ranges.add(<RangeCell type={range[0]} range={range[1]} />);
    }
    this.foot.removeChildren();
    if (reason) this.foot.add(<Line name="desc" text={reason} fontSize={28} color={colours.short} />);
    else {
      this.foot.add(<Bar size={[216, 36]} max={max} value={cnt} />);
      this.foot.add(<TextButton name="openBtn" text="ui_pets307" onClick={() => this.openBox()} />);
    }
  }

  private openBox() {
    claim(
      ServerMsg.pet_fight_got_battle_pass_final_rewards_new,
      {},
      {
        holdPrestige: true,
        onReply: (reply) => {
          // The data must be taken before the event, because the pass view answers it by redrawing
          // from the season data.
          takeSeason(reply);
          EventCenter.dispatchEvent(EventConst.RefreshBattleBassList);
          this.close();
        },
      },
    );
  }
}
