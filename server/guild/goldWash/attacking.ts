/*
 * Handles a player's attacks: saving an attack team, fighting for a block, and paying diamonds to
 * end a pet's rest. A fight passes all its checks before the flag is charged, and `attack` then
 * does the fighting.
 */
import { fullTeam } from "../../battle/fight/teams.ts";
import { secondsTo } from "../../core/clock.ts";
import type { Handlers } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { charge } from "../../core/wallet.ts";
import { attack } from "./actions.ts";
import { ownGroup } from "./groups.ts";
import { ownUpdate } from "./replies.ts";
import { actorOf, announce, petIdsOf, requestedBlock } from "./requests.ts";
import { checkOpen } from "./schedule.ts";
import { capture, diamondsPerSecond } from "./tables/battle.ts";
import { fedTeam } from "./teams.ts";
import { attackObstacle } from "./territory.ts";

export const attackHandlers = {
  "/guild-gold-wash/set-attack-team": (visit, { petIds }) => {
    const pets = petIdsOf(petIds);
    // Called for its check alone; the result is not used. It stands before the assignment so that
    // a refused team is not saved.
    fullTeam(visit.player.pets, pets);
    visit.player.goldWash.attackTeam = pets;
    return ownUpdate(visit, ownGroup(visit));
  },

  "/guild-gold-wash/fight": (visit, { petIds, blockId }) => {
    checkOpen(visit);
    const { player, now } = visit;
    const { group, block } = requestedBlock(visit, blockId);
    const obstacle = attackObstacle(group, block, player.guildId, now);
    if (obstacle) throw new Refusal(obstacle);
    const pets = petIdsOf(petIds);
    const team = fedTeam(visit, pets);
    const { restsUntil } = player.goldWash;
    // One resting pet is enough to refuse the whole team. A pet without an entry counts as rested.
    if (pets.some((id) => (restsUntil[id] ?? 0) > now)) throw new Refusal("guildGoldWash130");
    charge(visit, { goldWashFlag: 1 });
    // Set before the fight, so the pets rest whether they win or lose.
    for (const id of pets) restsUntil[id] = now + capture.petRestSeconds * 1000;
    const fight = attack(actorOf(visit, group), block, team);
    return { ...fight, ...announce(visit, group, block) };
  },

  "/guild-gold-wash/fight-speed-up-pet": (visit, { petId }) => {
    const { restsUntil } = visit.player.goldWash;
    const id = whole(petId);
    const wait = secondsTo(restsUntil[id] ?? 0, visit.now);
    // Rounds up, so a part of a diamond costs a whole one, while a wait of 0 costs nothing.
    const paid = charge(visit, { diamond: Math.ceil(wait * diamondsPerSecond.pet) });
    delete restsUntil[id];
    return { ...paid, ...ownUpdate(visit, ownGroup(visit)) };
  },
} satisfies Handlers;
