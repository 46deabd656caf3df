/*
 * One request puts a pet to work in a shop. The pet's own `shop` field records the workplace, and
 * `updateGoldPets` then carries the bonus over to the shops.
 */
import type { Feature, Handlers } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { grow } from "../../town/growth.ts";
import { shopRecords } from "../../town/shopRecord.ts";
import { islandNamed } from "../../town/visit.ts";
import { rosterFields } from "../replies.ts";
import { updateGoldPets, worksIn } from "./workplaces.ts";

const handlers = {
  "/island/set-gold-pet": (visit, { islandId, buildId, petId }) => {
    const { adults } = visit.player.pets;
    const island = islandNamed(visit, islandId);
    const shop = byId(island.shops, buildId);
    const pet = byId(adults, petId);
    if (!shop.isOpen) throw new Refusal("petrate0034");
    const reply = grow(visit, () => {
      // Whoever worked here leaves first, which may be the chosen pet itself. Clearing after the
      // assignment would remove the new worker as well.
      for (const former of adults) if (worksIn(former, island, shop)) former.shop = null;
      pet.shop = { islandId: island.id, buildId: shop.id };
      // The shops' copies must be fresh before the reply is built, because the shop records and
      // speeds are read from them.
      updateGoldPets(visit);
      return { ...rosterFields(visit), islandBuilds: shopRecords(visit, island) };
    });
    visit.did("grow");
    // A weaker pet lowers the income, which is no gain to announce.
    return { ...reply, addSpeed: Math.max(0, reply.addSpeed) };
  },
} satisfies Handlers;

/** Pets that raise the income of a shop. */
export const goldPets = {
  handlers,
} satisfies Feature;
