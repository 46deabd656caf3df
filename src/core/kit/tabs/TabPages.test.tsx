/*
 * Checks how `TabPages` switches when fetches succeed, fail, come late or have an effect that
 * hangs. `setUp` mounts two pages whose fetches wait in `requests`, so a test decides when and how
 * each one ends. `state` then gives the selected tab, the visible pages and the touch block in one
 * object to compare.
 */
import { expect, it, vi } from "vitest";
import { Node, type ToggleGroup, use } from "#engine";
import { mount, play, tap } from "../../../../test/pieces.ts";
import { Tabs } from "../buttons/Tabs.tsx";
import { isCovered } from "../locks/coverTouches.tsx";
import { TabPage, TabPages } from "./TabPages.ts";

function setUp(props: Partial<TabPages> = {}) {
  const requests: { done: () => void; failed: () => void }[] = [];
  const page = () => <TabPage fetch={(done, failed) => requests.push({ done, failed })} />;
  const pages = use(TabPages, props);
  let tabs!: ToggleGroup;
  const view = mount(
    <Node>
      <Tabs strings={["a", "b"]} ref={(group) => (pages.tabs = tabs = group)} />
      <Node components={[pages]}>{[page(), page()]}</Node>
    </Node>,
  );
  const state = () => ({
    tab: tabs.selected,
    shown: pages.node.children.filter((node) => node.active).map((node) => node.index),
    isCovered: isCovered(),
  });
  return { view, pages, requests, state, tapTab: (index: number) => tap(tabs.toggles[index]!.node) };
}

it.each([
  ["done", 1],
  ["failed", 0],
] as const)("keeps the old page during a fetch, and after '%s' shows page %i", (ending, index) => {
  const { pages, requests, state, tapTab } = setUp();
  // Opening page 0 without a fetch leaves `requests` empty, so `requests[0]` belongs to the tapped
  // page 1.
  pages.select(0, { fetches: false });
  tapTab(1);
  expect(state()).toEqual({ tab: 1, shown: [0], isCovered: true });
  requests[0]![ending]();
  expect(state()).toEqual({ tab: index, shown: [index], isCovered: false });
  tapTab(1);
  // After a success page 1 is already the wanted one and is not fetched again; a failure went back
  // to page 0, so the tap sends a second request.
  expect(requests).toHaveLength(ending === "failed" ? 2 : 1);
});

it.each([
  [false, -1, []],
  [true, 1, [1]],
])("when the first fetch fails and showsFirstAnyway is %s", (showsFirstAnyway, tab, shown) => {
  const { pages, requests, state } = setUp({ showsFirstAnyway });
  pages.select(1);
  requests[0]!.failed();
  expect(state()).toEqual({ tab, shown, isCovered: false });
});

it("ignores a reply that comes after another switch or after closing", () => {
  const onShown = vi.fn();
  const { view, pages, requests } = setUp({ onShown });
  pages.select(0);
  pages.select(1);
  // The second `select` raised the switch counter, so this reply no longer matches and is dropped.
  requests[0]!.done();
  view.destroy();
  requests[1]!.done();
  expect([onShown.mock.calls, isCovered()]).toEqual([[], false]);
});

it("enters after the pause, and unblocks touches even when the effect never calls back", () => {
  const { pages, state } = setUp({ pause: 0.3 });
  pages.node.children[1]!.getComponent(TabPage)!.onEffectIn = () => {};
  pages.select(0, { fetches: false });
  pages.select(1, { fetches: false });
  // A repeated `select` of the wanted page must return early; settling here would show page 1 at
  // once and cancel its scheduled entry.
  pages.select(1);
  expect(state().shown).toEqual([]);
  play(0.4);
  expect(state()).toEqual({ tab: 1, shown: [1], isCovered: true });
  // That makes 3.4 seconds, just past the limit of 0.3 for the pause plus 3 for the longest
  // effect.
  play(3);
  expect(isCovered()).toBe(false);
});
