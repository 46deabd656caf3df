/*
 * Runs a fire against the engine's clock to show that the count-down, not the harm itself, makes
 * it vanish and resets its shop's status.
 */
import { expect, it } from "vitest";
import type { IslandBuild } from "#core/data/wire.ts";
import { clock, stage } from "#engine";
import { Harm, TemplateHarm } from "./TemplateHarm.tsx";

it.each([
  { repairTime: 0, isRepaired: false },
  { repairTime: 30, isRepaired: true },
])("a fire with $repairTime s of repair is gone afterwards: $isRepaired", ({ repairTime, isRepaired }) => {
  // Id 8 is above `lastWithExtinguisher`, so the end of the repair destroys the node directly and
  // no skeleton has to finish first.
  const shop = { id: 8, status: Harm.fire, repairTime } as IslandBuild;
  const node = stage.root.add(<TemplateHarm shop={shop} harmAt={{ x: 0, y: 0 }} tipAt={{ x: 0, y: 0 }} />);
  clock.step(100);
  expect(node.find("BuildFixTip")?.active).toBe(isRepaired);
  for (let second = 0; second < 32; second++) clock.step(1000);
  expect([node.isValid, shop.status]).toEqual(isRepaired ? [false, 0] : [true, Harm.fire]);
});
