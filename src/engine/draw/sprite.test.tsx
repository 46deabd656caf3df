/*
 * Takes a sprite through two failed loads and a successful retry, stepping the clock by hand.
 */
import { expect, it, vi } from "vitest";
import { clock, host, Sprite, stage } from "#engine";
import { setPictureManifest } from "./pictures.ts";

it("loads its picture again after a network fault, by itself and when it is set again", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  setPictureManifest({ scale: 1, atlases: ["icons.webp"], pictures: { heart: [0, 0, 0, 40, 30] } });
  const load = vi.spyOn(host, "loadTexture").mockRejectedValue(new Error("offline"));
  const pass = async (seconds: number) => {
    for (let left = seconds; left > 0; left -= 0.1) clock.step(100);
    // Lets pending promises settle, since a failed load schedules its retry only then.
    await new Promise((resolve) => setTimeout(resolve));
  };
  const sprite = stage.root.add(<Sprite src="heart" />).getComponent(Sprite)!;
  await pass(1);
  // Setting the same path does nothing unless its load has failed.
  sprite.src = "heart";
  await pass(1);
  expect([load.mock.calls.length, sprite.pictureSize]).toEqual([2, null]);
  load.mockRestore();
  // Outlasts the first pause of 5 seconds, so the scheduled retry runs.
  await pass(6);
  expect(sprite.pictureSize).toEqual({ width: 40, height: 30 });
});
