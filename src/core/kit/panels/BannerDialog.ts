import type { Views } from "../../feature.ts";
import { services } from "../../plugins.ts";
import { BaseView } from "../../view/BaseView.ts";

/** A dialog with an advert banner under it. */
export abstract class BannerDialog<Name extends keyof Views = never> extends BaseView<Name> {
  override onOpen() {
    services.showBanner?.();
  }

  override onClose() {
    services.destroyBanner?.();
  }
}
