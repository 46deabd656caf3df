import { Component, RichText } from "#engine";
import { joinQQGroup } from "../../view/toasts/joinQQGroup.ts";

/** Enables the links that notices and mails may hold: `<RichText string={…} components={[use(RichTextClick)]} />`. */
export class RichTextClick extends Component {
  override onLoad() {
    const text = this.getComponent(RichText);
    if (text) text.handlers = { ...text.handlers, joinQQGroup };
  }
}
