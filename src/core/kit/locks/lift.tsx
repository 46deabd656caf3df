import { Node, Widget } from "#engine";
import { UIView } from "../../view/UIView.tsx";
import { hold, type Owner, type Release } from "./hold.ts";

interface Lifted {
  holders: number;
  putBack: Release;
}

const lifted = new WeakMap<Node, Lifted>();

/**
 * Shows a node above all views, or in `onto`, at the same screen position; for a counter that rewards fly to, say. It
 * goes back when its last owner has released it or left the screen, or when its old parent leaves.
 */
export function lift(node: Node, owner: Owner, onto = UIView._ins.effctTopNode): Release {
  if (!node.parent?.activeInTree) return () => {};
  const state = lifted.get(node) ?? takeUp(node, node.parent, onto);
  state.holders++;
  return hold(owner, () => {
    if (--state.holders === 0) state.putBack();
  });
}

function takeUp(node: Node, home: Node, onto: Node): Lifted {
  const { x, y, width, height, anchorX, anchorY, scaleX, scaleY, angle, order } = node;
  // The placeholder keeps the node's room in a layout.
  const gap = (
    <Node
      name="gap"
      anchor={[anchorX, anchorY]}
      x={x}
      y={y}
      width={width}
      height={height}
      scaleX={scaleX}
      scaleY={scaleY}
      order={order}
    />
  );
  home.add(gap, node.index);
  onto.adopt(node);
  const putBack = hold(gap, () => {
    lifted.delete(node);
    // The placeholder is being destroyed with its siblings, and the node would have been too.
    if (!gap.parent) return node.destroy();
    if (node.isValid) {
      Object.assign(node, { position: gap.position, scaleX, scaleY, angle });
      node.getComponent(Widget)?.fitTo(home);
      home.add(node, gap.index);
    }
    gap.destroy();
  });
  const state = { holders: 0, putBack };
  lifted.set(node, state);
  return state;
}
