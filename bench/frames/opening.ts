import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { LayerType } from "#core/view/layers.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Sprite } from "#engine";

const openings = 30;
const frameTime = 1000 / 60;
const dialog = ViewType.CommonConfirmView;
const rest = () => new Promise((resolve) => setTimeout(resolve));

/** Whether the dialog stands there with all its pictures. */
function isComplete() {
  const node = UIView._ins.getView(dialog);
  const sprites = node?.findComponents(Sprite).filter(({ isRunning, src }) => isRunning && src) ?? [];
  return sprites.length > 0 && sprites.every(({ pictureSize }) => pictureSize);
}

/**
 * How many frames pass from the call for a dialog until it is drawn, each time after the first; one that takes longer
 * than it may counts for several. `frame` runs the next.
 */
export async function framesToOpen(frame: () => void): Promise<number[]> {
  addPrefabFiles(import.meta.glob<Record<string, unknown>>("../../src/core/kit/dialogs/Com*.tsx"));
  await i18n.init("zh");
  const counts: number[] = [];
  for (let opening = 0; opening <= openings; opening++) {
    let frames = 0;
    const count = (work: () => void) => {
      const begin = performance.now();
      work();
      frames += Math.max(1, (performance.now() - begin) / frameTime);
    };
    const data = { desc: `花费${opening}钻石购买1500金币` };
    count(() => {
      UIView._ins.showView(dialog, LayerType.uiLayer, { data });
      frame();
    });
    while (!isComplete()) {
      await rest();
      count(frame);
    }
    counts.push(frames);
    for (let passed = 0; passed < 60; passed++) frame();
    UIView._ins.destroyView(dialog);
    for (let passed = 0; passed < 60; passed++) frame();
    await rest();
  }
  return counts.slice(1);
}
