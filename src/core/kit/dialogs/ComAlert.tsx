import { type Button, guard, Label, Layout, type RichText } from "#engine";
import { i18n } from "../../text/i18n.ts";
import { BaseView } from "../../view/BaseView.ts";
import { TextButton } from "../buttons/TextButton.tsx";
import { Dialog } from "../panels/Dialog.tsx";
import { Message } from "./Message.tsx";

/** What an alert says and asks. A button shows only when it has a label. */
export interface AlertOptions {
  /** "友情提示" unless given. */
  title?: string;
  /** A rich text. */
  desc?: string;
  confirmBtnLabel?: string;
  confirmCallback?: () => void;
  cancelBtnLabel?: string;
  cancelCallback?: () => void;
  /** True hides the close button: the player has to answer. */
  closeBtn?: boolean;
  closeCallback?: () => void;
}

declare module "#core/feature.ts" {
  interface Views {
    ComAlert: AlertOptions;
  }
}

/** The alert dialog; `ViewManager._ins.showAlert` opens it. */
export class ComAlert extends BaseView<"ComAlert"> {
  private titleLabel!: Label;
  private descLabel!: RichText;
  private confirmBtn!: Button;
  private cancelBtn!: Button;

  override render() {
    return (
      <Dialog titleRef={(label) => (this.titleLabel = label)} onClose={() => this.answer(this.data.closeCallback)}>
        <Message ref={(text) => (this.descLabel = text)} />
        <Layout type="row" spacing={30} height={96}>
          <TextButton
            ref={(button) => (this.cancelBtn = button)}
            name="BtnCancel"
            colour="blue"
            onClick={() => this.answer(this.data.cancelCallback)}
          />
          <TextButton
            ref={(button) => (this.confirmBtn = button)}
            name="BtnConfirm"
            onClick={() => this.answer(this.data.confirmCallback)}
          />
        </Layout>
      </Dialog>
    );
  }

  override onOpen() {
    const { title, desc, confirmBtnLabel, cancelBtnLabel, closeBtn } = this.data;
    this.titleLabel.string = title || i18n.t("ui_main8");
    this.descLabel.string = desc ?? "";
    label(this.confirmBtn, confirmBtnLabel);
    label(this.cancelBtn, cancelBtnLabel);
    // Without any button there has to be another way out.
    const canAnswer = Boolean(confirmBtnLabel || cancelBtnLabel);
    this.confirmBtn.node.parent!.active = canAnswer;
    this.node.find("View/BtnClose")!.active = !(closeBtn && canAnswer);
  }

  private answer(callback?: () => void) {
    if (callback) guard(callback);
    this.hide();
  }
}

function label({ node }: Button, words = "") {
  node.active = Boolean(words);
  node.findComponent(Label)!.string = words;
}
