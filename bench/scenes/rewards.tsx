/*
 * Shows the reward pop-up with thirty rewards and sends them flying again and again. ours() opens
 * the game's real view, lets the game's clock run until it stands, and then calls hopRewards()
 * every 3.4 seconds. bare() reads the pictures, texts and boxes from that open view, rebuilds them
 * as Pixi objects and works out the flight by hand. It depends on ours() having run, both for the
 * view and for the list of rewards.
 */
import { Container, Sprite as PixiSprite, Text } from "pixi.js";
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { hopRewards } from "#core/kit/flights/hopRewards.tsx";
import { addFeatures } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { rewardTypes } from "#core/utils/rewardTypes.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, Label, loadPicture, Node, Sprite, stage } from "#engine";
import { hasPicture } from "#engine/draw/pictures.ts";
import type { Scene } from "../scene.ts";

const count = 30;
/** Seconds from one flight to the next. */
const length = 3.4;

/**
 * Filled by ours(); bare() would make no icons from the empty list.
 */
let rewards: { type: string; val: number }[] = [];
/**
 * Six rows of five, from the top down: index 7 is in the third column of the second row, at 360
 * and 870.
 */
const places = Array.from({ length: count }, (_, index) => ({
  x: 120 + (index % 5) * 120,
  y: 1000 - Math.floor(index / 5) * 130,
}));

/** What can be seen of the pop-up, from back to front. */
function* shown(node: Node): Generator<Node> {
  if (!node.active) return;
  yield node;
  for (const child of node.children) yield* shown(child);
}

/** Lets the game's time pass until a view has opened. */
async function until(isDone: () => boolean) {
  // There is no time limit: a view that fails to open keeps this waiting.
  while (!isDone()) {
    clock.step(50);
    // Hands control back to the event loop; without it the import of the view could not finish,
    // however far the clock is stepped.
    await new Promise((resolve) => setTimeout(resolve));
  }
}

export default {
  title: `The reward pop-up with ${count} rewards, and all of them flying`,
  goal: 1.5,

  async ours() {
    // In the game these events have listeners.
    const { RefreshEnergy, RefreshCoins, RefreshMainButtonBtns } = EventConst;
    for (const event of [RefreshEnergy, RefreshCoins, RefreshMainButtonBtns]) EventCenter.onEvent(event, () => {}, {});
    const layer = UIView._ins.layerMap.topLayer;
    const counter = layer.add(<Node {...layer.toLocal({ x: stage.width / 2, y: stage.height })} />);
    addFeatures([{ name: "counter", rewardPlaces: { "*": () => counter } }]);
    const types = Object.keys(rewardTypes).filter((type) => hasPicture(getRewardObj(type).icon));
    // Starts over with the first type when there are fewer than thirty, so types may repeat while
    // the amounts run from 120 to 149.
    rewards = places.map((_, index) => ({ type: types[index % types.length]!, val: 120 + index }));
    addPrefabFiles({ "ComReward2.tsx": () => import("#core/flows/rewards/ComReward2.tsx") });
    ViewManager._ins.showRewardList(rewards);
    await until(() => UIView._ins.getView(ViewType.ComReward2) !== null);
    // Five more seconds of the game's time, in steps of 50 milliseconds, pass before the first
    // flight.
    for (let passed = 0; passed < 5; passed += 0.05) clock.step(50);
    const entries = rewards.map(({ type, val }) => ({ type, cnt: val }));
    let time = length;
    return (seconds) => {
      time += seconds;
      if (time < length) return;
      time = 0;
      hopRewards(entries, places);
    };
  },

  async bare(root) {
    const make = async (src: string) => new PixiSprite((await loadPicture(src)).texture);
    const turning: PixiSprite[] = [];
    const style = { fontSize: 32, fill: 0xffffff, stroke: { color: 0x7a3d10, width: 8 } };
    for (const node of shown(UIView._ins.getView(ViewType.ComReward2)!)) {
      const src = node.getComponent(Sprite)?.src;
      const words = node.getComponent(Label)?.string;
      if (!src && !words) continue;
      // The box starts at its lower left corner with y pointing up. The piece is anchored in its
      // middle, hence half the size added and y negated.
      const { x, y, width, height } = node.worldBox;
      const piece = root.addChild(src ? await make(src) : new Text({ text: words, style }));
      piece.anchor.set(0.5);
      piece.position.set(x + width / 2, -y - height / 2);
      piece.setSize(width, height);
      // Rays and stars are picked out by their file names; they turn by one radian a second below.
      if (piece instanceof PixiSprite && /rays|star/.test(src ?? "")) turning.push(piece);
    }
    const icons: Container[] = [];
    for (const { type, val } of rewards) {
      const icon = root.addChild(new Container());
      const picture = icon.addChild(await make(getRewardObj(type).icon));
      picture.anchor.set(0.5);
      const words = icon.addChild(new Text({ text: `x ${val}`, style }));
      words.position.set(-30, 44);
      icons.push(icon);
    }
    // What shines where the rewards have landed: a flash with five sparks.
    const flash = root.addChild(await make("image/common/com_light"));
    flash.anchor.set(0.5);
    flash.position.set(stage.width / 2, -stage.height);
    for (let spark = 0; spark < 5; spark++) flash.addChild(await make("image/common/spark")).anchor.set(0.5);
    let time = 0;
    return (seconds) => {
      time = (time + seconds) % length;
      for (const sprite of turning) sprite.rotation += seconds;
      // The flight lasts from 1.4 to 1.73 seconds; at 1.565 part is 0.5 and the icon is halfway to
      // the top centre, at 0.6 of its size.
      const part = Math.min(Math.max((time - 1.4) / 0.33, 0), 1);
      for (const [index, icon] of icons.entries()) {
        const { x, y } = places[index]!;
        icon.visible = part < 1;
        icon.alpha = Math.min(time / 0.3, 1);
        // Moves the picture and not its text. The hops of up to 40 shrink to nothing as the icon
        // flies off.
        icon.children[0]!.y = -Math.abs(Math.sin(time * 8)) * 40 * (1 - part);
        icon.position.set(x + (stage.width / 2 - x) * part, -y - (stage.height - y) * part);
        icon.scale.set(1 - part * 0.8);
      }
      // Begins as the icons arrive and ends at about 2.05; the rest of the round shows neither
      // icons nor flash.
      const shine = (time - 1.73) / 0.32;
      flash.visible = shine > 0 && shine < 1;
      if (!flash.visible) return;
      flash.alpha = 1 - shine;
      for (const [at, spark] of flash.children.entries()) {
        // 1.26 radians is about a fifth of a turn, which spreads the five sparks evenly. As
        // children of the flash they fade and vanish with it.
        spark.position.set(Math.cos(at * 1.26) * shine * 90, Math.sin(at * 1.26) * shine * 90);
      }
    };
  },
} satisfies Scene;
