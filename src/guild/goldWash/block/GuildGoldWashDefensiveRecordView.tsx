/*
 * Lists the fights over a block, each row with the attacker's head, the outcome, the time and a
 * replay button. The opener fetches the records and joins the block to each of them, so this view
 * sends no request itself. `render` makes the empty scroll and keeps its column, which `draw` then
 * fills.
 */
import { ComHead, Dialog, Empty, ItemRow, Line, Scroll, TextButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { showNowTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type Node, RichText } from "#engine";
import type { GoldWashBlockRecord, GoldWashDefenceRecord } from "../wire.ts";
import { contentWidth, dialogWidth, fillColumn } from "./parts.tsx";

/**
 * The block travels with each row because the defender's name is taken from it, while `player` in
 * the record is the attacker.
 */
type Row = GoldWashDefenceRecord & { cellData: GoldWashBlockRecord };

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashDefensiveRecordView: { list: Row[] };
  }
}

/**
 * The fight is replayed from the defender's side: the defending team is `my` and the attacker is
 * the enemy. `win` of 1 therefore means that the defence held, in line with the row's text, which
 * otherwise says breached.
 */
function replay({ history, defenseTeam, attackTeam, player, win }: GoldWashDefenceRecord) {
  openView(ViewType.PetSmashBattleView, {
    history,
    my: defenseTeam,
    enemy: attackTeam,
    enemyPlayer: player,
    success: win === 1,
    isRecord: true,
    isJumpPvpAni: true,
    isHideReward: true,
  });
}

const GuildGoldWashDefensiveRecordItem = ({ row }: { row: Row }) => (
  <ItemRow
    size={[contentWidth - 40, 158]}
    tile={<ComHead data={row.player} />}
    action={
      <TextButton
        name="BtnReplay"
        text="goldWash_replay"
        colour="blue"
        isSmall
        size={[124, 72]}
        onClick={() => replay(row)}
      />
    }
  >
    <RichText
      text={row.win === 1 ? "guildGoldWash62" : "goldWash_breached"}
      values={{ 1: row.cellData.defense?.name ?? "", 2: row.player.name ?? "" }}
      fontSize={24}
      align="left"
      isOnLight
    />
    <Line string={showNowTime(row.at)} fontSize={22} />
  </ItemRow>
);

/** The attacks on a block's defender, each with its replay. */
export class GuildGoldWashDefensiveRecordView extends BaseView<"GuildGoldWashDefensiveRecordView"> {
  /**
   * Set by the scroll's `ref` during `render`, so it must not be read before that.
   */
  private rows!: Node;

  override render() {
    return (
      <Dialog title="guildGoldWash26" width={dialogWidth} onClose={() => this.close()}>
        <Scroll width={contentWidth} most={760} ref={(column) => (this.rows = column)} />
      </Dialog>
    );
  }

  override draw() {
    const rows = this.data.list.map((row) => <GuildGoldWashDefensiveRecordItem row={row} />);
    // An empty list gets a notice instead of a blank scroll.
    fillColumn(this.rows, rows.length > 0 ? rows : [<Empty text="guildGoldWash63" />]);
  }
}
