/*
 * Tells the player that an attack failed, with the picture, the defender's name and the block's
 * share. The column is created empty and filled once on opening from the fight's result; the
 * button and the backdrop both just close the dialog.
 */
import { Dialog, TextButton } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Column } from "../block/parts.tsx";
import { Outcome } from "./Outcome.tsx";
import type { GoldWashFightResultData } from "./teams.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashOccupyDefeatView: GoldWashFightResultData;
  }
}

/** A block's defender has held the player off. */
export class GuildGoldWashOccupyDefeatView extends BaseView<"GuildGoldWashOccupyDefeatView"> {
  private column = <Column />;

  override render() {
    return (
      <Dialog title="guildGoldWash37" onBackdrop={() => this.close()}>
        {this.column}
        <TextButton
          name="BtnClose"
          text="goldWash_tryAgain"
          colour="orange"
          ref={(button) => (button.sound = "normal_close_btn")}
          onClick={() => this.close()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    const { cellData, data } = this.data;
    // Fills placeholder 1 of the phrase; the fallback covers a defender whose reply has no name.
    const values = { 1: data.enemyPlayer.name ?? "" };
    this.column.add(<Outcome isWon={false} text="guildGoldWash38" values={values} block={cellData} />);
  }
}
