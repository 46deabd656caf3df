/*
 * Shows the result of one dig, read from the reply that the opener passes in. onOpen fills the
 * column with the picture, if the size is known, and puts the reply's text below it.
 */
import { Dialog, Name, TextButton } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Column } from "../block/parts.tsx";
import { getGoldInfoByType, goldWashImages } from "../pictures.ts";
import type { GoldWashDigReply } from "../wire.ts";
import { Prize, playPrizeSound } from "./Prize.tsx";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashShovelRewardView: { cellId: number; data: GoldWashDigReply };
  }
}

/** The nugget that a dig has found. */
export class GuildGoldWashShovelRewardView extends BaseView<"GuildGoldWashShovelRewardView"> {
  private column = <Column />;

  override render() {
    return (
      <Dialog title="lottery4" onBackdrop={() => this.close()}>
        {this.column}
        <TextButton
          name="BtnClose"
          text="ui_main59"
          ref={(button) => (button.sound = "normal_close_btn")}
          onClick={() => this.close()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    playPrizeSound();
    const { des, addScoreType } = this.data.data;
    const { icon } = getGoldInfoByType(addScoreType);
    // getGoldInfoByType gives no icon outside the sizes 1 to 4, and the text then stands alone. No
    // count is passed, so Prize fits the picture to 230 instead of 180.
    if (icon) this.column.add(<Prize src={goldWashImages + icon} />);
    this.column.add(<Name name="Find" string={des} align="center" maxWidth={560} />);
  }
}
