/*
 * Lays a node over a button on an otherwise bare stage and checks that a tap either reaches the
 * button or fails with the reason.
 */
import { afterAll, afterEach, expect, it, vi } from "vitest";
import { Button, Node, stage } from "#engine";
import { Game } from "../driver.ts";

const game = new Game();
afterEach(() => stage.root.removeChildren());
afterAll(() => game.stop());

it.each([
  ["cover takes the finger", {}, { name: "cover", touch: {} }],
  ["it cannot be seen", { opacity: 0 }, {}],
  ["it is not on the screen", { x: -100 }, {}],
  ["it is switched off", { interactable: false }, {}],
  [null, {}, { touch: { swallow: false } }],
])("a tap is refused because %s", async (reason, own, front) => {
  const onClick = vi.fn();
  stage.root.add(<Button name="BtnOk" x={100} y={100} size={[80, 80]} onClick={onClick} {...own} />);
  // Added last, so it is in front; it stops the finger only with a touch that swallows.
  stage.root.add(<Node x={100} y={100} size={[200, 200]} {...front} />);
  // A tap that succeeds resolves to undefined, as the null case expects.
  const refusal = await game.tap("BtnOk").catch((error: Error) => error.message);
  expect(refusal).toBe(reason ? `BtnOk cannot be tapped: ${reason}` : undefined);
  expect(onClick).toHaveBeenCalledTimes(reason ? 0 : 1);
});
