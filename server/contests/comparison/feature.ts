/*
 * Ties the prestige race to the client's requests and to the game's own events. Prestige that the
 * player gains anywhere arrives through `deed` and is passed to `collect`. The handlers that
 * change the race check its status first and then answer with a fresh record. Claiming a prize and
 * giving up both end in `leave`, which also sets the prestige for the next race.
 */
import { findPerson, headOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { flag } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { asList } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, prestigeOf } from "../../core/wallet.ts";
import { askFriendship, requestObstacle } from "../../social/friends/requests.ts";
import { expectAnswer } from "../../social/friends/townLife.ts";
import { collect, isRacing, joinRace, raceRecord, racersOf, status, statusOf } from "./race.ts";
import { prizes, rules } from "./tables.ts";

const rankRewards = prizes.map((rewards, index) => ({ rank: index + 1, rewardsList: asList(rewards) }));

/**
 * Ends the race but keeps its data, since the next race's goal is worked out from it. Example:
 * with 2000 prestige and an old mark of 1900 the new mark is 2150; with 1850 prestige and an old
 * mark of 2000 it is 2150 too.
 */
function leave(visit: Visit) {
  const { comparison } = visit.player;
  comparison.race!.isLeft = true;
  // Never lower than before, or selling pets and getting new ones would win race after race.
  comparison.nextShowPrestige = Math.max(prestigeOf(visit), comparison.nextShowPrestige) + rules.pause;
}

/** The prestige race: a day to collect some prestige sooner than four rivals. */
export const comparison = {
  player: { comparison: () => ({ isUnlocked: false, startPrestige: 0, nextShowPrestige: 0, race: null }) },

  // `startPrestige` stays 0, so a veteran can join a first race at once, without the warm-up.
  veteran: ({ player }) => {
    player.comparison.isUnlocked = true;
  },

  deed: (visit, deed, count) => {
    if (deed === "gain:prestige") collect(visit, count);
  },

  login: raceRecord,

  handlers: {
    "/selection-new/show": (visit, { click }) => {
      const { race } = visit.player.comparison;
      const racers = racersOf(visit);
      // `racers` was worked out before `seen` changes, so this reply still tells how far each has
      // come since the previous look. The record below already shows the race as entered.
      if (race && flag(click) && isRacing(visit))
        race.seen = Object.fromEntries(racers.map(({ uid, now }) => [uid, now]));
      const list = racers.map((racer) => ({ ...headOf(findPerson(visit, racer.uid)!), ...racer }));
      return { ...raceRecord(visit), list, rankRewards };
    },

    "/selection-new/unlock": (visit) => {
      if (statusOf(visit) === status.closed) throw new Refusal("ui_selectionNew_notNow");
      const { comparison } = visit.player;
      // Only the first unlocking sets the mark, at 1850 prestige to 1900. A repeated request would
      // otherwise push it further away.
      if (!comparison.isUnlocked) comparison.startPrestige = prestigeOf(visit) + rules.warmUp;
      comparison.isUnlocked = true;
      return raceRecord(visit);
    },

    // A repeat after a lost reply changes nothing, and tells how things stand; so does leaving.
    "/selection-new/join": (visit) => {
      if (statusOf(visit) === status.open) joinRace(visit);
      return raceRecord(visit);
    },

    "/selection-new/leave": (visit) => {
      if (statusOf(visit) === status.failed) leave(visit);
      return raceRecord(visit);
    },

    "/selection-new/got-rewards": (visit) => {
      if (statusOf(visit) !== status.finished) throw new Refusal("ui_selectionNew_notNow");
      // Lane 0 is the player, and rank 1 takes the prize at index 0. The standings are those of
      // the moment of finishing, so a late claim brings the same prize.
      const rewards = prizes[racersOf(visit)[0]!.rank - 1]!;
      // From here on the status is no longer finished, so a second claim is refused.
      leave(visit);
      return { ...grant(visit, rewards), ...raceRecord(visit) };
    },

    "/selection-new/add-friend": (visit) => {
      // Works after leaving as well, since the rivals are kept with the race; without a race
      // nothing happens.
      for (const { uid } of visit.player.comparison.race?.rivals ?? []) {
        const rival = visit.of(uid)!;
        if (!requestObstacle(visit, rival)) askFriendship(visit, rival);
        expectAnswer(visit, uid);
      }
      return {};
    },
  },
} satisfies Feature;
