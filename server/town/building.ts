/*
 * Leads a shop from an empty site to its opening. Choosing adds the shop to the island, decorating
 * buys its steps, and the finish reward opens it. Where the plan asks for wood, the site must
 * first be freed by paying or by a fight; `isFreed` carries that from one request to the next.
 * Since a new shop is refused while another is unopened, the later requests can find theirs
 * without being told its id.
 */
import { challenge } from "../battle/fight/fight.ts";
import type { Handlers } from "../core/feature.ts";
import { byId, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { type TextKey, textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grant } from "../core/wallet.ts";
import { grow } from "./growth.ts";
import { holdersOf } from "./holders.ts";
import { speedOf } from "./income.ts";
import { nextSteps } from "./shopRecord.ts";
import { sitesRecord } from "./sites.ts";
import { type Island, newShop } from "./state.ts";
import type { ShopPlan } from "./tables/shops.ts";
import { planOf, shopPlan } from "./values.ts";
import { islandNamed, islandShown } from "./visit.ts";

/** The next shop to be built, if it is the one that the request names. */
function nextShop(island: Island, buildId: string | undefined): ShopPlan {
  // Shops are built in the order of the plan, so their number is the index of the next one: with
  // three shops standing it is `shops[3]`. Past the last plan this is undefined, and the request
  // is refused.
  const next = planOf(island).shops[island.shops.length];
  if (!next || next.id !== whole(buildId)) throw new Refusal("tips11");
  if (island.shops.some(({ isOpen }) => !isOpen)) throw new Refusal("tips1");
  return next;
}

/** A request that is repeated after a lost reply finds its work done, and gets the same answer. */
const wasChosen = ({ shops }: Island, buildId: string | undefined) => shops.at(-1)?.id === whole(buildId);

/**
 * All conditions are tested before the first change, so a refusal leaves the island as it was.
 * Clearing `isFreed` uses up the payment or victory, and the following site has to be freed anew.
 */
function choose(visit: Visit, island: Island, buildId: string | undefined) {
  const { id, needSpeed, needWood } = nextShop(island, buildId);
  if (needWood && !island.isFreed) throw new Refusal("ui_pets435");
  if (speedOf(visit.player.town, visit.now) < needSpeed) throw new Refusal("speed07");
  island.shops.push(newShop(id));
  island.isFreed = false;
}

/** Building new shops, from the first step to the opening. */
export const building = {
  "/island/choose-build": (visit, { islandId, buildId }) => {
    const island = islandNamed(visit, islandId);
    // Once the shop is added, `nextShop` looks at the plan after it and would refuse the same id,
    // so a repeat must not get that far.
    if (!wasChosen(island, buildId)) choose(visit, island, buildId);
    return { ...sitesRecord(visit, island), addRank: 0 };
  },

  "/island/choose-build-by-wood": (visit, { islandId, buildId }) => {
    const island = islandNamed(visit, islandId);
    const { needWood } = nextShop(island, buildId);
    // Charging 0 still returns the total, which a repeated request needs too.
    const paid = charge(visit, { wood: island.isFreed ? 0 : needWood });
    // Set after the charge: if that throws, the site stays blocked.
    island.isFreed = true;
    return { ...sitesRecord(visit, island), ...paid };
  },

  "/island/choose-build-by-fight": (visit, { islandId, buildId }) => {
    const island = islandNamed(visit, islandId);
    const { needWood, name } = nextShop(island, buildId);
    // Unlike payment, a fight is refused when there is nothing to free, so a repeat after a
    // victory cannot start another battle.
    if (!needWood || island.isFreed) throw new Refusal("tips11");
    const fight = challenge(visit, holdersOf(island), { uid: 0, name: textOf(name as TextKey, visit.player.language) });
    // A defeat leaves the site blocked, and the player may fight again or pay.
    island.isFreed = fight.success === 1;
    return { ...sitesRecord(visit, island), ...fight };
  },

  "/island/choose-decorate": (visit, { islandId, decorateId }) => {
    const island = islandNamed(visit, islandId);
    return grow(visit, () => {
      const shop = island.shops.find(({ isOpen }) => !isOpen);
      if (!shop) throw new Refusal("tips11");
      // A step that is already in the list skips charge, prestige and deed, and the reply is the
      // present record. Repeating a request therefore costs nothing.
      if (!shop.steps.includes(whole(decorateId))) {
        // Looked up among the steps that are open now, not in the whole plan, so none can be
        // bought ahead of its turn.
        const step = byId(nextSteps(shopPlan(island, shop.id), shop), decorateId);
        charge(visit, { [step.costType]: step.costNum });
        shop.steps.push(step.id);
        grant(visit, { prestige: step.prestige });
        visit.did("decorate");
      }
      return sitesRecord(visit, island);
    });
  },

  "/island/got-finish-reward": (visit, { islandId }) => {
    const island = islandShown(visit, islandId);
    return grow(visit, () => {
      const shop = island.shops.find(({ isOpen }) => !isOpen);
      // With no shop under construction the reward has been paid already, so a repeat gets an
      // empty one and no refusal.
      if (!shop) return { rewards: {}, builds: sitesRecord(visit, island) };
      const plan = shopPlan(island, shop.id);
      // Steps that remain to be bought mean that the shop is unfinished. Opening it below is what
      // keeps the reward from being paid twice.
      if (nextSteps(plan, shop).length) throw new Refusal("tips2");
      shop.isOpen = true;
      visit.did("buildShop");
      return { ...grant(visit, plan.opening), builds: sitesRecord(visit, island) };
    });
  },
} satisfies Handlers;
