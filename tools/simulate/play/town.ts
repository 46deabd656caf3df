/*
 * Plays the town's features for a simulated mayor: income, damage, cargo, a lost item and a
 * visitor. The functions keep no state of their own; they read the current island or what `look`
 * returns, and send their requests through the mayor. Most requests depend on that state, while a
 * few in `income` are simply tried on every visit.
 */
import { CargoStatus, GuestStatus, QuestStatus } from "#town/rules/statuses.ts";
import type { Mayor } from "../Mayor.ts";

/**
 * Island ids count from 1 and array places from 0: `islandId` 2 is found at index 1.
 */
const islandOf = ({ player: { town } }: Mayor) => town.islands[town.islandId - 1]!;

export function income(mayor: Mayor) {
  const islandId = islandOf(mayor).id;
  const { offlineInfo, publicRewards } = mayor.look("/island/show", { islandId });
  // The video is tried first, and the plain claim follows only if `watches` returns something
  // falsy. Without offline gold neither is sent.
  if (offlineInfo.gold && !mayor.watches("/player/got-offline-reward"))
    mayor.tries("claim", "/player/got-offline-reward", { rewardType: 0 });
  mayor.watches("/video/got-gold", { costType: "video" });
  mayor.tries("claim", "/island/got-all-build-gold");
  for (const { id, second } of publicRewards)
    if (second > 3600) mayor.tries("claim", "/island-public/got-reward", { islandId, publicId: id });
  const { offer } = mayor.player.town;
  if (offer) mayor.watches("/video/watch", { islandId, type: offer.type });
  mayor.tries("wheel", "/video/ultimate-service/got-rewards");
  mayor.tries("claim", "/video/ultimate-service/open", { islandId });
}

/** Clears up after troublemakers. */
export function repairs(mayor: Mayor) {
  const { id: islandId, shops, facilities, ads } = islandOf(mayor);
  for (const { id, harm } of [...shops, ...facilities])
    if (harm && !harm.fixedAt)
      mayor.tries("choice", "/island/fix-island", { islandId, attackType: harm.status, attackBuildId: id });
  // Each piece of rubbish takes a request of its own, so three pieces in a shop cost three
  // choices.
  for (const { id: attackBuildId, rubbishes } of shops)
    for (const { id: rubbishId } of rubbishes)
      mayor.tries("choice", "/island/fix-island", { islandId, attackType: 3, attackBuildId, rubbishId });
  for (const { id } of ads) mayor.tries("choice", "/island/clean-ad", { id });
}

export function cargoShip(mayor: Mayor) {
  for (const { id, status } of mayor.look("/cargo-ship/show").cargoShip.list)
    if (status === CargoStatus.onSale) mayor.tries("claim", "/cargo-ship/got", { id });
}

export function lostItem(mayor: Mayor) {
  if (mayor.look("/lost-item/show").lostItem.status !== QuestStatus.offered) return;
  mayor.tries("choice", "/lost-item/begin");
  mayor.tries("search", "/lost-item/end", { success: 1 });
}

/** The special visitor has shopped by themselves; the player only greets them. */
export function specialVisitor(mayor: Mayor) {
  const { id: islandId, guest } = islandOf(mayor);
  // `onceToday` stands last, so it is not even asked before the guest has arrived.
  if (guest?.status === GuestStatus.arrived && mayor.onceToday("specialVisitor"))
    mayor.tries("claim", "/island-visitor/got-reward", { islandId });
}
