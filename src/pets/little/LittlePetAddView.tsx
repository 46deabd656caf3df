/*
 * Opens the shared view of ways with the little pet title as its default; a title in the caller's
 * data wins.
 */
import type { ResourcePop } from "#core/data/wire.ts";
import { ComGotoView } from "#core/flows/navigation/ComGotoView.tsx";
import { i18n } from "#core/text/i18n.ts";

declare module "#core/feature.ts" {
  interface Views {
    LittlePetAddView: Partial<ResourcePop> | undefined;
  }
}

/** The ways to get little pets. */
export class LittlePetAddView extends ComGotoView {
  override onOpen() {
    this.data = { title: i18n.t("littlePet09"), ...this.data };
    super.onOpen();
  }
}
