import { Button, type Node } from "#engine";

/** For a tap beside a pop-up's only button, which does the same once the button has come. */
export function press(button: Node) {
  if (button.activeInTree && button.scale >= 1) button.getComponent(Button)?.click();
}
