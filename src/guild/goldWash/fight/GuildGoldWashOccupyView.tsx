/*
 * Presents a block of another guild, or a free one, with its holder, odds and share, and leads to
 * an attack on it. It redraws when the block is refreshed and closes once the block belongs to the
 * player's guild. The attack button checks the reach, then the saved team, and hands over to the
 * team view, which sends the attack.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { colours, Dialog, Line, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { BlockHeader, Column, dialogWidth, fillColumn, Odds } from "../block/parts.tsx";
import { configOf, cutPercent, isWithinReach } from "../blocks.ts";
import { goldWashState, guildGoldWashData, isOwnBlock } from "../GuildGoldWashCtl.ts";
import type { GoldWashBlockRecord } from "../wire.ts";
import { isTeamReady, pickTeam } from "./teams.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashOccupyView: { cellData: GoldWashBlockRecord };
  }
}

/** A block that the player's guild does not hold. */
export class GuildGoldWashOccupyView extends BaseView<"GuildGoldWashOccupyView"> {
  override readonly record = guildGoldWashData;
  private column = <Column />;

  override readonly handlers: Handlers = {
    [EventConst.RefreshGoldWashCell]: ({ cellId }) => cellId === this.data.cellData.base[0] && this.draw(),
  };

  override render() {
    return (
      <Dialog title="guildGoldWash79" width={dialogWidth} onClose={() => this.close()}>
        {this.column}
        <TextButton name="BtnOccupy" text="guildGoldWash11" colour="orange" onClick={() => this.occupy()} />
      </Dialog>
    );
  }

  /**
   * Only the id is taken from the opening data. The record is read anew each time, so a change of
   * holder shows up on the next draw.
   */
  private get block() {
    return goldWashState().map[this.data.cellData.base[0]]!;
  }

  override draw() {
    const { block } = this;
    // Another member was faster.
    if (isOwnBlock(block)) {
      TipDefeat.show(i18n.t("goldWash_oursAlready"));
      return this.close();
    }
    fillColumn(this.column, [
      <BlockHeader block={block} />,
      <Odds block={block} />,
      <Line text="guildGoldWash16" color={colours.text} fontSize={28} />,
      <Line name="Share" text="guildGoldWash20" values={{ 1: cutPercent(configOf(block).ownerPer) }} />,
    ]);
  }

  private async occupy() {
    const { block } = this;
    // Checked first, so the player is not asked to pick a team for a block that cannot be
    // attacked.
    if (!isWithinReach(block)) return TipDefeat.show(i18n.t("guildGoldWash08"));
    const { myAttack } = goldWashState();
    // An empty team is picked from nothing; one that has lost a pet starts from the league's lineup.
    const team = myAttack.team.length === 0 ? [] : undefined;
    // A complete team skips the picker. Closing the picker without saving ends the attempt here,
    // and this dialog stays open.
    if (!isTeamReady(myAttack) && !(await pickTeam("attack", team))) return;
    this.close();
    // `block` was read before the picker opened and may be outdated by now. That does no harm, as
    // the team view uses only its id and reads the map again.
    openView(ViewType.GuildGoldWashTeamView, { type: "attack", cellData: block });
  }
}
