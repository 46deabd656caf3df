import { Component, stopTweens, tween, Widget } from "#engine";

/** Slides its node off the screen edge that its margins attach it to, and back. */
export class EdgeSlide extends Component {
  edge: "left" | "right" | "top" | "bottom" = "left";
  /** How far out it is hidden. */
  distance = 200;

  slide(isOut: boolean, seconds = 0.2) {
    const { node, edge, distance } = this;
    stopTweens(node);
    node.active = true;
    const { margins } = node.getComponent(Widget)!;
    tween(margins as Record<string, number>, node)
      .to(seconds, { [edge]: isOut ? -distance : 0 }, "sineOut")
      .call(() => {
        node.active = !isOut;
      })
      .start();
  }
}
