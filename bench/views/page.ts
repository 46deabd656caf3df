import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { stage } from "#engine";
import { startBrowser } from "#engine/host/browser.ts";
import { follow, type ListedWay, leave } from "../../test/driver/ways.ts";
import { backstage, nextTask, runFrame, wayOf } from "../../tools/shot/playing.ts";
import townScene from "../scenes/town.tsx";
import type { Meter } from "./bridge.ts";
import { type Census, freeUnusedAssets, takeCensus } from "./census.ts";
import { MeteredPlayer } from "./MeteredPlayer.ts";
import { drawNoPixels, frameLength, timeFrames, warmUp } from "./scriptTime.ts";

/** Toasts, flights and time limits end by themselves within so many seconds. */
const longestAftermath = 30;

const game = new MeteredPlayer(nextTask);
const town: ListedWay = { view: "MainButton", title: "the town", wait: longestAftermath };
let atStart: Census;
/** What has come into being with a view and was alive after its closing, with the title of that view. */
const suspects = new Map<object, string>();
const gameFrame = () => runFrame(frameLength);
let townFrame = () => {};

const madeViews = () => Object.values(ViewType).flatMap((view) => UIView._ins.getView(view) ?? []);

/** Shows the veteran's own town, at rest. */
async function restInTown() {
  await follow(game, town, backstage);
  await leave(game, town.view);
  return takeCensus();
}

const meter: Meter = {
  async begin() {
    drawNoPixels();
    atStart = await restInTown();
    await warmUp(gameFrame);
  },

  async view(entry) {
    const way = wayOf(entry);
    const problems: string[] = [];
    const open = () => follow(game, way, backstage).catch((error) => problems.push(`not reached: ${error.message}`));
    const before = takeCensus();
    await open();
    runFrame(0);
    await leave(game, way.view);
    const between = takeCensus();
    const framesToOpen = await game.framesToOpen(ViewType[way.view], open);
    const frameTime = await timeFrames(gameFrame);
    await leave(game, way.view);
    // The first opening may start a service or fill a pool, but it must give back its pictures too.
    for (const [thing, { kind }] of takeCensus()) {
      if (!(kind === "pictures" ? before : between).has(thing)) suspects.set(thing, way.title);
    }
    return { framesToOpen, frameTime, problems };
  },

  async leftovers() {
    await restInTown();
    // Visitors and buttons come and go, and a view may ask to be kept: what ends with them is not left over.
    stage.root.find("IslandScene")!.destroy();
    for (const node of madeViews()) if (!node.active || atStart.has(node)) node.destroy();
    freeUnusedAssets();
    return [...takeCensus()].flatMap(([thing, { kind, name }]) => {
      const view = suspects.get(thing);
      return view && !atStart.has(thing) ? { kind, view, name } : [];
    });
  },

  async openTown() {
    await startBrowser(document.body);
    drawNoPixels();
    const move = await townScene.ours();
    townFrame = () => {
      move(frameLength / 1000);
      runFrame(frameLength);
    };
    await warmUp(townFrame);
  },

  town: () => timeFrames(townFrame),
};

Object.assign(window, { meter });
