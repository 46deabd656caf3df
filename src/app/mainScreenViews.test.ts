/*
 * Starts the whole game and checks that the list for the build names each view and item that the
 * features bring to the main screen.
 */
import { afterAll, expect, it, vi } from "vitest";
import { Resource } from "#core/view/Resource.ts";
import { Game } from "../../test/driver.ts";
import { features } from "./features.ts";
import { mainScreenViews } from "./mainScreenViews.ts";

const game = new Game();
afterAll(() => game.stop());

/** The core's views come with the start anyway. */
const coreFiles = Object.keys(import.meta.glob("../core/**/*.tsx"));

it("lists every view that the main screen loads", async () => {
  // The spy has to be in place before the start, or the first views would go unrecorded.
  const load = vi.spyOn(Resource, "loadPrefab");
  await game.start("1001", "veteran");
  const loaded = load.mock.calls.map(([path]) => path.split("/").at(-1));
  const declared = features
    .flatMap(({ entries = [] }) => entries)
    .flatMap((entry) => ("item" in entry ? entry.item : entry.decoration) ?? []);
  const ofFeatures = [...loaded, ...declared].filter(
    (name) => !coreFiles.some((file) => file.endsWith(`/${name}.tsx`)),
  );
  // Checks one direction only: a surplus name in the list does not fail.
  expect(mainScreenViews).toEqual(expect.arrayContaining(ofFeatures));
});
