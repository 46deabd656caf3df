import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { guard } from "#engine";

/** A page of the guild's tabs. */
export class GuildBaseView extends TabPage {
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
