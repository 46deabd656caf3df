/** The page that takes the pictures. */
import { host, Skeleton, Sprite } from "#engine";
import { hasPicture } from "#engine/draw/pictures.ts";
import { Player } from "../../test/driver/Player.ts";
import { brokenTexts, shownNodes } from "../../test/driver/screen.ts";
import { follow, leave } from "../../test/driver/ways.ts";
import type { TakeShot } from "./bridge.ts";
import { backstage, nextTask, runFrame, wayOf } from "./playing.ts";

const game = new Player(nextTask);
/**
 * Loaded by the first shot and kept for the later ones.
 */
let skeletonFiles: Record<string, string> | undefined;

const missingPictures = () =>
  shownNodes().flatMap((node) => {
    const [picture, skeleton] = [node.getComponent(Sprite)?.src, node.getComponent(Skeleton)?.src];
    if (picture && !hasPicture(picture)) return `missing picture: ${picture}`;
    return skeleton && !skeletonFiles?.[skeleton] ? `missing skeleton: ${skeleton}` : [];
  });

const takeShot: TakeShot = async (entry) => {
  skeletonFiles ??= (await host.loadJson("skeletons.json")) as Record<string, string>;
  const way = wayOf(entry);
  const problems: string[] = [];
  // A way that fails becomes a problem and not an exception, so there is still a picture of where
  // it stopped.
  await follow(game, way, backstage).catch((error: Error) => problems.push(`not reached: ${error.message}`));
  problems.push(...missingPictures(), ...brokenTexts().map((text) => `broken text: ${text}`));
  // Draws the reached state without letting time pass. The canvas is read straight after, with no
  // await between, because a WebGL canvas may lose its content once the browser has shown it.
  runFrame(0);
  const picture = document.querySelector("canvas")!.toDataURL("image/jpeg", 0.95);
  // The same game goes on to the next way, so this view has to be left first.
  await leave(game, way.view);
  return { picture, problems };
};

Object.assign(window, { takeShot });
