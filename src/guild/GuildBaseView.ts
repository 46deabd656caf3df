import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { guard } from "#engine";

/** The base of the guild's tab pages. */
export class GuildBaseView<Data = undefined> extends TabPage {
  protected data?: Data;

  setData(data: Data) {
    this.data = data;
  }

  /** Reads what the page shows, each time before it does. */
  protected read?(): Promise<unknown>;

  override fetch(done: () => void, failed: () => void) {
    if (!this.read) return done();
    guard(async () => {
      try {
        await this.until(this.read!());
      } catch (error) {
        failed();
        throw error;
      }
      done();
    });
  }
}
