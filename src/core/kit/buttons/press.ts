import { Button, type Node, use } from "#engine";
import { bounce } from "../effects/bounce.ts";
import { ComIconBubbleClick } from "../info/ComIconBubbleClick.ts";

/** For a tap beside a pop-up's only button, which does the same once the button has come. */
export function press(button: Node) {
  if (button.activeInTree && button.scale >= 1) button.getComponent(Button)?.click();
}

/** Draws the eye to the buttons in sight, but not to icons that only explain themselves. */
export function pointOut(action: Node) {
  for (const button of action.findComponents(Button))
    if (button.node.activeInTree && !(button instanceof ComIconBubbleClick)) bounce(button.node);
}

/**
 * For a row or card whose button costs something or settles a choice: a tap beside that button only points it out. Without
 * `action` it points out all buttons of the card.
 */
export function pointsOut(action?: Node): Button {
  const onClick = () => (action ? [action] : card.node.children).forEach(pointOut);
  const card = use(Button, { onClick, pressedScale: 0.97 });
  return card;
}
