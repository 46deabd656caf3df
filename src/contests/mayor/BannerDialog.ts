import type { Views } from "#core/feature.ts";
import { services } from "#core/plugins.ts";
import { BaseView } from "#core/view/BaseView.ts";

/** A dialog of the pass under which the banner advert shows. */
export abstract class BannerDialog<Name extends keyof Views = never> extends BaseView<Name> {
  override onOpen() {
    services.showBanner?.();
  }

  override onClose() {
    services.destroyBanner?.();
  }
}
