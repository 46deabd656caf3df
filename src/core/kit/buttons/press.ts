import { Button, type Node, use } from "#engine";
import { bounce } from "../effects/bounce.ts";

/** For a tap beside a pop-up's only button, which does the same once the button has come. */
export function press(button: Node) {
  if (button.activeInTree && button.scale >= 1) button.getComponent(Button)?.click();
}

/** Draws the eye to the buttons in sight. */
export function pointOut(action: Node) {
  for (const { node } of action.findComponents(Button)) if (node.activeInTree) bounce(node);
}

/** For a row or card whose button costs something or settles a choice: a tap beside that button only points it out. */
export const pointsOut = (action: Node) => use(Button, { onClick: () => pointOut(action), pressedScale: 0.97 });
