import type { MainEntry } from "#core/feature.ts";
import { Ground } from "#core/kit/index.ts";
import { Component, clamp, Layout, Node, stopTweens, tween, use } from "#engine";
import { Entries } from "./Entries.tsx";
import { shownEntries } from "./shownEntries.ts";

/** The most entries in a row. */
const columns = 4;

/** The entries that pop out of the menu button or the activity button. */
export class PopupGroup extends Component {
  /** True while the opening animation runs; the mask does not close the group meanwhile. */
  isOpening = false;
  private grid!: Layout;
  private place: "menu" | "activities" = "menu";
  /** -1 mirrors the group. Its content is mirrored back, so that it stays readable. */
  private flip = 1;

  override render() {
    return (
      <Node active={false}>
        <Layout name="Layout" ref={(grid) => (this.grid = grid)} type="grid" padding={22} spacing={14} touch={{}}>
          <Ground src="image/main/group_panel" />
        </Layout>
      </Node>
    );
  }

  /** The menu rises above its button, the activities hang beside theirs. */
  set holds(place: "menu" | "activities") {
    const { grid } = this;
    this.place = place;
    const isMenu = place === "menu";
    this.flip = isMenu ? 1 : -1;
    Object.assign(grid.node, { anchorX: 1, anchorY: isMenu ? 0 : 1, scaleX: this.flip });
    // Activities have their time left under their names.
    if (!isMenu) Object.assign(grid, { spacing: 34, padding: 38 });
    const onTap = ({ name }: MainEntry) => {
      if (name !== "m_hall") this.close();
    };
    grid.node.addComponent(use(Entries, { place, onTap })).fill();
  }

  get isOpen() {
    return this.node.active;
  }

  contains({ x, y }: { x: number; y: number }) {
    const box = this.grid.node.worldBox;
    return this.node.activeInTree && x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height;
  }

  open() {
    const { node, grid } = this;
    grid.columns = clamp(shownEntries(this.place).length, 1, this.place === "menu" ? columns : columns - 1);
    stopTweens(node);
    node.scale = 0;
    node.active = true;
    this.isOpening = true;
    tween(node)
      .to(0.2, { scaleX: this.flip, scaleY: 1 }, "backOut")
      .call(() => {
        this.isOpening = false;
      })
      .start();
  }

  close() {
    stopTweens(this.node);
    this.isOpening = false;
    this.node.active = false;
  }
}
