import { WebGLRenderer } from "pixi.js";
import { clock, Sprite, stage } from "#engine";
import "../../src/app/main.ts";

/** Whether these nodes show, and no picture is missing on the stage. The time of an opening effect is not counted. */
function shows(...names: string[]) {
  const nodes = [...stage.root.walk()].filter(({ activeInTree }) => activeInTree);
  const sprites = nodes.flatMap((node) => node.getComponent(Sprite) ?? []);
  return (
    names.every((name) => nodes.some((node) => node.name === name)) &&
    sprites.every(({ src, pictureSize }) => !src || pictureSize)
  );
}

const hasReached = (name: string) => performance.getEntriesByName(name).length > 0;

// The game as it is built, which also tells when it has drawn each of its scenes, as the empty page does.
const { render } = WebGLRenderer.prototype;
WebGLRenderer.prototype.render = function (this: WebGLRenderer, ...options: Parameters<typeof render>) {
  render.apply(this, options);
  if (!hasReached("loading scene drawn") && shows("LoadingScene")) performance.mark("loading scene drawn");
  if (hasReached("island") && !hasReached("usable") && shows("Island", "MainButton", "MenuTop")) {
    performance.mark("usable");
  }
} as typeof render;

/** Lets the game's time pass, without waiting for it, until something has come about. */
async function until(what: string, isSo: () => boolean) {
  for (let passed = 0; !isSo(); passed += 0.1) {
    if (passed > 60) throw new Error(`${what} within a minute`);
    clock.step(100);
    await new Promise((resolve) => setTimeout(resolve));
  }
}

/** Opens and closes a view many times, and returns the number of nodes in the view stack. */
async function openAndClose(name: string, times: number) {
  // Loaded later, as the game itself does.
  const { UIView } = await import("#core/view/UIView.tsx");
  const { LayerType } = await import("#core/view/layers.ts");
  const view = name as Parameters<typeof UIView._ins.showView>[0];
  for (let round = 0; round < times; round++) {
    let isOpen = false;
    UIView._ins.showView(view, LayerType.uiLayer, { data: {} as never, openCall: () => (isOpen = true) });
    await until(`${name} did not open`, () => isOpen);
    UIView._ins.destroyView(view);
    await until(`${name} did not close`, () => !UIView._ins.isShow(view));
  }
  return [...stage.root.find("UIView")!.walk()].length;
}

Object.assign(window, { openAndClose });
