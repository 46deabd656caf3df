import { TabPage } from "#core/kit/tabs/TabPages.ts";

/** The base of the guild's tab pages. A page redraws itself from the model in `onEnable`. */
export class GuildBaseView<Data = undefined> extends TabPage {
  protected data?: Data;

  setData(data: Data) {
    this.data = data;
  }
}
