/*
 * Checks how `showOffer` walks through the offers for a shortage: by `order` across features, on
 * after a decline, and past an offer that throws.
 */
import { expect, it, vi } from "vitest";
import { faults } from "#engine";
import { addFeatures } from "../plugins.ts";
import { showOffer } from "./offers.ts";

it("makes offers in order, and the next one after a decline", async () => {
  const made: string[] = [];
  // Holds the resolver of the offer made last, so the test can end it: true declines, false does
  // not.
  let close = (_hasDeclined: boolean) => {};
  const offer = (name: string, order: number, isThere: boolean) => ({
    of: "gold" as const,
    order,
    show() {
      made.push(name);
      // An offer that is not there returns plain false, which `showOffer` skips without waiting.
      return isThere && new Promise<boolean>((resolve) => (close = resolve));
    },
  });
  addFeatures([
    { name: "town", offers: [offer("list", 3, true), offer("last", 4, true)] },
    { name: "shop", offers: [offer("gift", 1, true), offer("none", 2, false)] },
  ]);
  // Nothing is offered for wood, so there was no offer at all and the answer is false.
  expect(await showOffer("wood")).toBe(false);
  const over = showOffer("gold");
  // No wait is needed: `showOffer` runs synchronously up to its first await, which is on "gift".
  expect(made).toEqual(["gift"]);
  close(true);
  // The decline leads on to "none", which is skipped at once, and then to "list", which waits.
  await vi.waitFor(() => expect(made).toEqual(["gift", "none", "list"]));
  close(false);
  // "list" was not declined, so the walk ends with true and "last" is never made.
  expect([await over, made.length]).toEqual([true, 3]);
});

it("passes over an offer that throws", async () => {
  const report = vi.spyOn(faults, "report").mockReturnValueOnce();
  const fail = () => {
    throw new Error("a faulty offer");
  };
  addFeatures([
    {
      name: "faulty",
      offers: [
        { of: "energy", order: 1, show: fail },
        { of: "energy", order: 2, show: async () => false },
      ],
    },
  ]);
  // The true comes from the second offer, whose promise settles with false, meaning not declined.
  expect(await showOffer("energy")).toBe(true);
  expect(report).toHaveBeenCalledOnce();
  report.mockRestore();
});
