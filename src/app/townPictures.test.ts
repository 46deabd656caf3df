import { readFileSync } from "node:fs";
import { afterAll, expect, it } from "vitest";
import { host, type Node, Sprite, stage } from "#engine";
import type { PictureManifest } from "#engine/draw/pictures.ts";
import { fromAfar } from "#town/island/farPictures.ts";
import { Game } from "../../test/driver.ts";
import { calendar, likelyPictures } from "./townPictures.ts";

const game = new Game();
afterAll(() => game.stop());

const { atlases, pictures }: PictureManifest = JSON.parse(readFileSync("assets/pictures.json", "utf8"));
const picturesIn = (node: Node) =>
  node.findComponents(Sprite).flatMap((sprite) => (sprite.node.activeInTree && sprite.src) || []);
const sheetsOf = (paths: string[]) => new Set(paths.map((path) => atlases[pictures[path]?.[0] ?? -1] ?? path));

it("names exactly the sheets that the calendar and the main screen need, before a player's first start and after it", async () => {
  const guessed = likelyPictures();
  await game.start("1001");
  expect(sheetsOf(picturesIn(await game.until(() => game.find("DayOpenView"))))).toEqual(sheetsOf(calendar()));
  await game.until(() => !game.find("DayOpenView"));
  await game.until(() => game.find("MenuTop"));
  const drawn = picturesIn(stage.root);
  // By now the full ground has replaced the one that the start waited for.
  expect(drawn.filter((path) => path.endsWith("_far"))).toEqual([]);
  const shown = sheetsOf(drawn.map(fromAfar));
  // A sheet too many here is a picture that belongs into art/gathered.ts.
  expect(shown).toEqual(sheetsOf(guessed));
  expect(host.storage.getItem("townPictures")).toContain("image/island1/");
  // The visitors' boat comes with the first shop.
  expect(sheetsOf(likelyPictures())).toEqual(sheetsOf([...drawn.map(fromAfar), "image/island1/boat1"]));
});
