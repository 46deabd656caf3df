import type { Views } from "#core/feature.ts";
import { services } from "#core/plugins.ts";
import { BaseView } from "#core/view/BaseView.ts";

/** A side view with an advert banner under it. */
export abstract class BannerDialog<Name extends keyof Views = never> extends BaseView<Name> {
  override onOpen() {
    services.showBanner?.();
  }

  override onClose() {
    services.destroyBanner?.();
  }
}
