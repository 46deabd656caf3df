import { clock, Sprite, stage } from "#engine";
import { LoadingScene } from "#platform/start/LoadingScene.tsx";
import "../../src/app/main.ts";

/**
 * The game as it is built, which also tells when the first view stands there after the loading, with all its pictures.
 * The time that an opening effect takes is not counted.
 */
function isUsable() {
  const sprites = stage.root.findComponents(Sprite).filter(({ isRunning, src }) => isRunning && src);
  return (
    !stage.root.findComponent(LoadingScene) && sprites.length > 0 && sprites.every(({ pictureSize }) => pictureSize)
  );
}

const look = () => (isUsable() ? performance.mark("usable") : requestAnimationFrame(look));
requestAnimationFrame(look);

/** Lets the game's time pass, without waiting for it, until something has come about. */
async function until(what: string, isSo: () => boolean) {
  for (let passed = 0; !isSo(); passed += 0.1) {
    if (passed > 60) throw new Error(`${what} within a minute`);
    clock.step(100);
    await new Promise((resolve) => setTimeout(resolve));
  }
}

/** Opens and closes a view many times and answers how many nodes the view stack has now. */
async function openAndClose(name: string, times: number) {
  // Loaded later, as the game itself does.
  const { UIView } = await import("#core/view/UIView.tsx");
  const { LayerType } = await import("#core/view/layers.ts");
  const view = name as Parameters<typeof UIView._ins.showView>[0];
  for (let round = 0; round < times; round++) {
    let isOpen = false;
    UIView._ins.showView(view, LayerType.uiLayer, { data: {}, openCall: () => (isOpen = true) });
    await until(`${name} did not open`, () => isOpen);
    UIView._ins.destroyView(view);
    await until(`${name} did not close`, () => !UIView._ins.isShow(view));
  }
  return [...stage.root.find("UIView")!.walk()].length;
}

Object.assign(window, { openAndClose });
