/*
 * Takes a new signature in a small dialog. A tap on the button checks the text, passes it to
 * `saveSignature`, announces the change and closes the view.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Dialog, Input, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import type { EditBox } from "#engine";
import { saveSignature } from "./signature.ts";

declare module "#core/feature.ts" {
  interface Views {
    SettingChangeView: "desc";
  }
}

/** Edits the player's signature. */
export class SettingChangeView extends BaseView<"SettingChangeView"> {
  private input!: EditBox;

  override render() {
    return (
      <Dialog title="ui_set15" onClose={() => this.close()}>
        <Input name="Text" ref={(box) => (this.input = box)} size={[520, 84]} placeholder="guild187" maxLength={30} />
        <TextButton name="qianmingBtn" text="ui_set29" onClick={() => this.onClickSure()} />
      </Dialog>
    );
  }

  private onClickSure() {
    const text = this.input.string;
    // Only the test trims: a text of spaces is refused, but any other is passed on as typed, outer
    // spaces included.
    if (!text.trim()) return TipDefeat.show(i18n.t("ui_set31"));
    TipSuccess.show(i18n.t("ui_set30"));
    saveSignature(text);
    // Sent after the saving, so that listeners are not called before the new text has been handed
    // over.
    EventCenter.dispatchEvent(EventConst.onChangeDesc);
    this.close();
  }
}
