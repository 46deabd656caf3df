import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, clock, isWaiting, stage } from "#engine";
import { reachableAt } from "#engine/touch.ts";
import "../../src/app/main.ts";

/** The game as it is built, which also tells when a player could first tap something. */
function isUsable() {
  if (isWaiting()) return false;
  return stage.root.findComponents(Button).some(({ node, isRunning }) => {
    const { x, y, width, height } = node.worldBox;
    return isRunning && reachableAt({ x: x + width / 2, y: y + height / 2 }).some((reached) => reached.node === node);
  });
}

const look = () => (isUsable() ? performance.mark("usable") : requestAnimationFrame(look));
requestAnimationFrame(look);

/** Lets the game's time pass without waiting for it. */
async function pass(seconds: number) {
  for (let left = seconds; left > 0; left -= 0.05) {
    clock.step(50);
    if (left % 0.2 < 0.05) await new Promise((resolve) => setTimeout(resolve));
  }
}

/** Opens and closes a view many times and answers how many nodes there are now. */
async function openAndClose(name: string, times: number) {
  const view = name as Parameters<typeof UIView._ins.showView>[0];
  for (let round = 0; round < times; round++) {
    UIView._ins.showView(view, LayerType.uiLayer, { data: {} });
    await pass(1);
    if (!UIView._ins.isShow(view)) throw new Error(`${name} did not open`);
    UIView._ins.destroyView(view);
    await pass(1);
    if (UIView._ins.isShow(view)) throw new Error(`${name} did not close`);
  }
  return [...stage.root.walk()].length;
}

Object.assign(window, { openAndClose });
