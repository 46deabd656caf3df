import { Button, type Node } from "#engine";

/** For a tap beside a pop-up's only button, which does the same. False while the button has not come yet. */
export function press(button: Node): boolean {
  const isThere = button.activeInTree && button.scale >= 1;
  if (isThere) button.getComponent(Button)?.click();
  return isThere;
}
