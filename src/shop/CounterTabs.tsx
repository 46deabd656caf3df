/*
 * Draws the strip along the bottom of the shop: a background that overshoots its node by 4 at the
 * left, right and bottom, and the tab toggles, which receive the caller's props unchanged.
 */
import { Ground, Tabs } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Node, type ToggleGroup } from "#engine";

export const counterHeight = 136;

interface Props {
  names: readonly TextKey[];
  dots: (string | undefined)[];
  ref: (group: ToggleGroup) => void;
}

/** The counter at the bottom of the shop, with its tabs. */
export const CounterTabs = (tabs: Props) => (
  <Node height={counterHeight} margins={{ left: 0, right: 0, bottom: 0 }}>
    <Ground src="image/paid/shop/counter" margins={{ left: -4, right: -4, top: 0, bottom: -4 }} />
    <Tabs name="ToggleNode" {...tabs} width={710} y={-6} />
  </Node>
);
