/*
 * Lists the season's messages in a dialog. It makes no request of its own: the whole reply is
 * handed over when the view is opened, and draw passes its msgs to the list, where each becomes
 * one row.
 */
import { colours, Dialog, ItemRow, Line } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { Reply } from "#core/net/wire.ts";
import { i18n } from "#core/text/i18n.ts";
import { showNowTime } from "#core/utils/times.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { RichText } from "#engine";
import type { BestMayorMessage } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    BestMayorMesView: Reply<"/battle-pass/show-msg">;
  }
}

/**
 * The row's text is built in two steps: des2 is itself a text key and is translated first, then
 * put with the score into the placeholders 1 and 2 of the message.
 */
const BestMayorMesItem = listRow([540, 108], ({ at, des2, score }: BestMayorMessage) => (
  <ItemRow size={[540, 108]}>
    <RichText
      name="Message"
      text="ui_battle_pass30"
      values={{ 1: i18n.t(des2), 2: score }}
      fontSize={26}
      color={colours.text}
      align="left"
      isOnLight
    />
    <Line string={showNowTime(at)} fontSize={22} />
  </ItemRow>
));

/** Where the season's experience came from. */
export class BestMayorMesView extends BaseView<"BestMayorMesView"> {
  override readonly hasBanner = true;
  private list!: BaseList<BestMayorMessage>;

  override render() {
    return (
      <Dialog title="ui_battle_pass22" closeSound="normal_btn" onClose={() => this.close()}>
        <ListField ref={(list) => (this.list = list)} item={BestMayorMesItem} empty="ui_log_empty" size={[540, 640]} />
      </Dialog>
    );
  }

  override draw() {
    // Replaces the whole content instead of appending, so drawing again does not double the
    // messages.
    this.list.replaceAll(this.data.msgs);
  }
}
