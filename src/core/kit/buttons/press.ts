import { Button, type Node, use } from "#engine";
import { bounce } from "../effects/bounce.ts";

/** For a tap beside a pop-up's only button, which does the same once the button has come. */
export function press(button: Node) {
  if (button.activeInTree && button.scale >= 1) button.getComponent(Button)?.click();
}

/** For a row or card whose button costs something or settles a choice: a tap beside that button only points it out. */
export function pointsOut(action: Node) {
  const onClick = () => {
    for (const button of action.findComponents(Button)) if (button.node.activeInTree) bounce(button.node);
  };
  return use(Button, { onClick, pressedScale: 0.97 });
}
