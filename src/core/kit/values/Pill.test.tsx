/*
 * Mounts a `Pill` for each holding that has a change event, raises the total by way of
 * `refreshCoinsData`, and checks that the amount follows.
 */
import { expect, it } from "vitest";
import { stage } from "#engine";
import { refreshCoinsData } from "../../data/refreshes.ts";
import { LoginData } from "../../state/LoginData.ts";
import { holdingEvents, holdingNames } from "../../tables/holdings.ts";
import { CountLabel } from "./labels.tsx";
import { Pill } from "./Pill.tsx";

it.each(holdingNames.filter((name) => holdingEvents[name]))("follows how much %s the player owns", (type) => {
  const node = stage.root.add(<Pill type={type} />);
  const amount = [...node.walk()].flatMap((child) => child.getComponent(CountLabel) ?? [])[0]!;
  const more = LoginData[type] + 7;
  refreshCoinsData({ [type]: more });
  // `value` is the target at once, even while the digits still count.
  expect(amount.value).toBe(more);
  node.destroy();
});
