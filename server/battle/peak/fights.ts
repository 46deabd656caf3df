/*
 * Turns the stored fights of an edition into what a player may see at the moment: the brackets,
 * the player's own fights and a single replay. An edition holds all its results from the start, so
 * these views compare the round with `told`, or the clock with the result time, before they give a
 * winner away. The fight ids put into the lists come back in the detail request, where their parts
 * find the edition, the round and the side.
 */
import type { PetPeakBracket, PetPeakBracketEntry } from "#battle/peak/wire.ts";
import type { Handlers } from "../../core/feature.ts";
import { flag, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { mirrored } from "../fight/fight.ts";
import { winnerOf } from "./draw.ts";
import { editionAt, latestEdition } from "./editions.ts";
import { firstRoundOf, peakPhase, resultTime, stageOf, status } from "./phases.ts";
import type { Edition } from "./state.ts";
import { groups } from "./tables.ts";

/** Names a fight by one of its two players; it is replayed from that player's side. */
export const fightIdOf = (edition: number, round: number, uid: number) => `${edition}_${round}_${uid}`;

/**
 * Undefined for a round that does not exist and for one in which the player had no fight.
 */
const fightOf = ({ rounds }: Edition, round: number, uid: number) =>
  rounds[round]?.fights.find(({ uids }) => uids.includes(uid));

export function levelOf({ player }: Visit, round: number) {
  const { name, level } = stageOf(round);
  return { levelName: textOf(name, player.language), level };
}

/** The knockout of one group from `first` on, as far as its results are published. */
function bracketOf(edition: Edition, first: number, group: number, told: number): PetPeakBracket {
  // The columns hold 8, 4, 2 and 1 places of a group. Depth 0 lists the players of round `first`,
  // each deeper one the winners of the round before, so the fights of a group must stand side by
  // side in the stored rounds.
  const column = (depth: number): PetPeakBracketEntry[] => {
    const size = groups.size >> depth;
    // With `first` 6, the second column stays blank until 7 rounds are told, because its players
    // are the winners of round 6.
    if (told < first + depth) return Array.from({ length: size }, () => ({ uid: 0, fightId: "", win: 0 }));
    const uids = depth
      ? edition.rounds[first + depth - 1]!.fights.map(winnerOf)
      : edition.rounds[first]!.fights.flatMap((fight) => fight.uids);
    // A place replays the fight played from it or, until that is published, the one that led to it.
    const round = Math.min(first + depth, first + 2, told - 1);
    // With `first` 6 and 7 rounds told, the second column shows round 6; with 8 told it shows
    // round 7. The last column stays at round 8, where the knockout ends.
    return uids.slice(group * size, (group + 1) * size).map((uid) => {
      const fight = fightOf(edition, round, uid);
      if (!fight) return { uid, fightId: "", win: 0 };
      return { uid, fightId: fightIdOf(edition.begins, round, uid), win: flagOf(winnerOf(fight) === uid) };
    });
  };
  return { round1: column(0), round2: column(1), round3: column(2), round4: column(3) };
}

export function brackets(edition: Edition | null, told: number) {
  const is8 = flagOf(edition && told >= firstRoundOf(2));
  if (!edition) return { is8, peakList64: [], peakList8: null };
  return {
    is8,
    peakList64: Array.from({ length: groups.count }, (_, group) => bracketOf(edition, firstRoundOf(1), group, told)),
    peakList8: bracketOf(edition, firstRoundOf(2), 0, told),
  };
}

export const fightHandlers = {
  "/pet-peak/show-fight-history": (visit) => {
    const { uid } = visit.player;
    const edition = latestEdition(visit);
    const phase = peakPhase(visit);
    // While preparing, the phase's round is already 0, so the list would otherwise name the first
    // opponent early.
    if (!edition || phase.status === status.preparing) return { list: [] };
    const list = edition.rounds.slice(0, phase.round + 1).flatMap((_, round) => {
      const fight = fightOf(edition, round, uid);
      if (!fight) return [];
      // During the betting of round 3 `told` is 3, so that fight is listed as running and its win
      // stays 0, whatever is stored.
      const run = flagOf(round >= phase.told);
      const win = flagOf(!run && winnerOf(fight) === uid);
      const friend = edition.entrants[fight.uids.find((other) => other !== uid)!]!.head;
      return { ...levelOf(visit, round), fightId: fightIdOf(edition.begins, round, uid), friend, run, win };
    });
    return { list: list.reverse() };
  },

  "/pet-peak/show-fight-detail": (visit, { fightId = "", fromMyHistory }) => {
    const parts = fightId.split("_");
    const [begins, round] = [whole(parts[0]), whole(parts[1])];
    const uid = flag(fromMyHistory) ? visit.player.uid : whole(parts[2]);
    const edition = editionAt(visit, begins);
    // Checked first, or the refusal would tell who is going to reach a later round.
    if (edition && visit.now < resultTime(begins, round)) throw new Refusal("tips52");
    // An edition that is not found and a round or player without a fight end in the same refusal.
    const fight = edition && fightOf(edition, round, uid);
    if (!fight) throw new Refusal("ui_peak_replayGone");
    const [own, other] = [edition.entrants[uid]!, edition.entrants[fight.uids.find((one) => one !== uid)!]!];
    // The waves are stored from the left side, so they are turned round when the right one is
    // asked for, to agree with `my` and `enemy`.
    const history = fight.uids[0] === uid ? fight.history : mirrored(fight.history);
    return { history, my: own.team, myPlayer: own.head, enemy: other.team, enemyPlayer: other.head };
  },
} satisfies Handlers;
