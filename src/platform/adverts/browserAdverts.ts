import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Adverts } from "./AdManager.ts";
import type { PretendAdOptions } from "./PretendAdView.tsx";

/** Shows a few seconds of our own in the place of an advert, which nobody sells for a page. */
export function showPretendAd(options: PretendAdOptions, failed: () => void) {
  UIView._ins.showView(ViewType.PretendAdView, LayerType.highestLayer, {
    data: options,
    ignoreLoading: true,
    failCall: failed,
  });
}

export const browserAdverts: Adverts = {
  playVideo(video) {
    showPretendAd(
      { onPlay: () => video.started(), onEnd: (isWatched) => (isWatched ? video.watched() : video.closed()) },
      () => video.failed(),
    );
  },
};
