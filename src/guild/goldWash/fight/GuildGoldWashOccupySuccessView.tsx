/*
 * Celebrates a block that was won in a fight or taken without one. Opening plays a sound and picks
 * the phrase by who held the block; the button and the backdrop both confirm, which announces the
 * new flag and closes.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Column } from "../block/parts.tsx";
import { Outcome } from "./Outcome.tsx";
import type { GoldWashFightResultData } from "./teams.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashOccupySuccessView: GoldWashFightResultData;
  }
}

/** The player has taken a block. */
export class GuildGoldWashOccupySuccessView extends BaseView<"GuildGoldWashOccupySuccessView"> {
  private column = <Column />;

  override render() {
    return (
      <Dialog title="guildGoldWash36" onBackdrop={() => this.confirm()}>
        {this.column}
        <TextButton
          name="BtnClose"
          text="ui_main9"
          ref={(button) => (button.sound = "normal_close_btn")}
          onClick={() => this.confirm()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_getTask);
    const { cellData, data } = this.data;
    const { uid, name = "" } = data.enemyPlayer;
    // `cellData` dates from before the fight, so `base[1]` is still the former holder, and 0 means
    // there was none.
    const wasFree = cellData.base[1] === 0;
    // A free block is tested first, whatever the uid. With holder 3, uid 7 gives guildGoldWash40,
    // and a uid of 0 or less gives guildGoldWash41.
    const text = wasFree ? "guildGoldWash42" : uid > 0 ? "guildGoldWash40" : "guildGoldWash41";
    this.column.add(<Outcome isWon text={text} values={{ 1: name }} block={cellData} />);
  }

  private confirm() {
    EventCenter.dispatchEvent(EventConst.GuildGoldWashAniFlag, { cellId: this.data.cellData.base[0] });
    this.close();
  }
}
