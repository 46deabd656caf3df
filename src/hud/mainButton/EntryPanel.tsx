import type { MainEntry } from "#core/feature.ts";
import { Ground } from "#core/kit/panels/Ground.tsx";
import { Component, clock, Layout, Node, stopTweens, tween, use } from "#engine";
import { Entries } from "./Entries.tsx";
import { shownEntries } from "./shownEntries.ts";

/** As many entries stand side by side. */
const most = 3;

/** Entries that come out of a button, upwards and to the left. The next touch, wherever it is meant to go, closes them. */
export class EntryPanel extends Component {
  private grid!: Layout;

  override render() {
    return (
      <Node active={false}>
        <Node touch={{ watch: true, hit: () => true, end: () => clock.after(0, () => this.close()) }} />
        <Layout ref={(grid) => (this.grid = grid)} type="grid" padding={16} spacing={10} anchor={[1, 0]}>
          <Ground src="image/kit/dark_40" />
        </Layout>
      </Node>
    );
  }

  place!: MainEntry["place"];

  toggle() {
    if (this.node.active) this.close();
    else this.open();
  }

  private open() {
    const { node, grid, place } = this;
    if (!grid.getComponent(Entries)) grid.node.addComponent(use(Entries, { place }));
    grid.columns = Math.min(most, shownEntries(place).length);
    node.active = true;
    node.scale = 0;
    tween(node).to(0.2, { scale: 1 }, "backOut").start();
  }

  private close() {
    stopTweens(this.node);
    this.node.active = false;
  }
}
