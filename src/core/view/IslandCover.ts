import { Component } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { viewsWith } from "../plugins.ts";
import { EventConst } from "../tables/EventConst.ts";
import { UIView } from "./UIView.tsx";

const covers = new Set<Component>();

/** Stops drawing the island while its full-screen node hides it completely. */
export class IslandCover extends Component {
  override update() {
    this.turn(this.node.opacity >= 255);
  }

  override onDisable() {
    this.turn(false);
  }

  private turn(isCovering: boolean) {
    if (covers.has(this) === isCovering) return;
    if (isCovering) covers.add(this);
    else covers.delete(this);
    // The dice board hides the island too, and shows it again by itself.
    const isOthers = covers.size > Number(isCovering) || UIView._ins.isShowList(viewsWith("isBoard"));
    if (!isOthers) EventCenter.dispatchEvent(EventConst.IslandActive, !isCovering);
  }
}
