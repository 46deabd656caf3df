/*
 * Builds every gallery page in both languages, lets it run for a while and measures the active
 * labels that hold text. Their letters must reach `smallest` on the screen, and their boxes must
 * stay within the stage's width. Errors that the engine reports meanwhile are gathered and must
 * come to none.
 */
import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { i18n } from "#core/text/i18n.ts";
import { clock, faults, Label, Node, stage } from "#engine";
import { setPictureManifest } from "#engine/draw/pictures.ts";
import { pages } from "./pages.tsx";

/** Smaller letters cannot be read on a phone. */
const smallest = 22;

setPictureManifest(JSON.parse(readFileSync("assets/pictures.json", "utf8")));

it.each(["zh", "tc"])("every piece of the kit can be read, and stays on the screen, in %s", async (language) => {
  await i18n.init(language);
  const errors: unknown[] = [];
  faults.report = (error) => errors.push(error);
  for (const [name, make] of Object.entries(pages)) {
    const page = stage.root.add(<Node x={stage.width / 2}>{make()}</Node>);
    // Thirty steps of 50 ms make 1.5 seconds, longer than the 300 ms that a rank page waits in its
    // fetch.
    for (let frame = 0; frame < 30; frame++) clock.step(50);
    for (const label of page.findComponents(Label)) {
      if (!label.node.activeInTree || !label.string) continue;
      const { x, width } = label.node.worldBox;
      const { c, d } = label.node.worldMatrix;
      // The length of (c, d) is the vertical scale with all parents counted in. A 27 label under a
      // scale of 0.8 has 21.6, which rounds to 22 and passes, while a 26 label has 20.8 and fails.
      const size = label.fontSize * Math.hypot(c, d);
      const fault = [name, label.string, Math.round(size), Math.round(x), Math.round(x + width)];
      expect(Math.round(size), String(fault)).toBeGreaterThanOrEqual(smallest);
      expect(x >= 0 && x + width <= stage.width, String(fault)).toBe(true);
    }
    page.destroy();
  }
  expect(errors).toEqual([]);
});
