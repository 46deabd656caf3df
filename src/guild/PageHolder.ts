import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { i18n } from "#core/text/i18n.ts";
import { Resource } from "#core/view/Resource.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { instantiate } from "#engine";

/** Loads a tab page by its class name when it is first selected, so that the hall need not wait for the boss. */
export class PageHolder extends TabPage {
  page = "";
  /** True skips the page's next fetch. */
  isFresh = false;
  private loaded: TabPage | null = null;

  override async fetch(done: () => void, failed: () => void) {
    const type = await Resource.loadPrefab(this.page).catch(() => null);
    if (!this.isValid) return;
    if (!type) {
      TipDefeat.show(i18n.t("ui_main56"));
      return failed();
    }
    if (!this.loaded) {
      this.loaded = instantiate(type) as TabPage;
      this.node.add(this.loaded.node);
    }
    if (this.isFresh) done();
    else this.loaded.fetch(done, failed);
    this.isFresh = false;
  }

  override onEffectIn(done: () => void) {
    if (this.loaded) this.loaded.onEffectIn(done);
    else done();
  }

  override onEffectOut(done: () => void) {
    if (this.loaded) this.loaded.onEffectOut(done);
    else done();
  }
}
