import { afterEach, expect } from "vitest";
import { UIView } from "#core/view/UIView.tsx";
import { clock, faults, type Node } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";

const { uiLayer } = UIView._ins.layerMap;
const errors: unknown[] = [];
faults.report = (error) => errors.push(error);

afterEach(() => {
  uiLayer.removeChildren();
  // The next test's first tap does not follow quickly on this one's last.
  clock.step(1000);
  expect(errors.splice(0)).toEqual([]);
});

export function play(seconds: number) {
  for (let passed = 0; passed < seconds * 1000; passed += 20) clock.step(20);
}

/** Puts a piece on the screen until the test ends. */
export function mount(node: Node) {
  uiLayer.add(node);
  play(0.02);
  return node;
}

export const named = (root: Node, name: string) => [...root.walk()].find((node) => node.name === name);

export function tap(node: Node | null | undefined) {
  play(0.02);
  const place = node!.toWorld();
  touchStart(1, place);
  touchEnd(1, place);
}
