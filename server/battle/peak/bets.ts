/*
 * Lets players stake bet coins on one featured fight a round of the tournament. An edition's
 * fights are decided when it begins, so a bet stores the winner at once, and payBets holds the
 * payout back until the round's result time. Coins come in through topUp, leave with a stake,
 * return through payBets and become peak coins once the edition has ended. Stakes are also summed
 * in the world state, where they shift the support percentages shown to everyone.
 */
import type { PetPeakGuessSide } from "#battle/peak/wire.ts";
import type { Flag } from "#core/data/wire.ts";
import type { Handlers } from "../../core/feature.ts";
import { clamp } from "../../core/numbers.ts";
import { flag, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { species } from "../../pets/tables/pets.ts";
import { latestEdition } from "./editions.ts";
import { fightIdOf, levelOf } from "./fights.ts";
import { editionEnd, peakPhase, resultTime, status } from "./phases.ts";
import type { Bet, Edition } from "./state.ts";
import { keptLogEntries, bets as rules } from "./tables.ts";

const payoutOf = ({ side, winner, stake }: Bet) => Math.ceil(stake * (side === winner ? rules.won : rules.lost));

/** Pays the bets that are decided, and turns the bet coins of an ended edition into peak coins. */
export function payBets({ player: { peak }, now }: Visit) {
  for (const bet of peak.bets) {
    if (bet.isPaid || now < resultTime(bet.edition, bet.round)) continue;
    bet.isPaid = true;
    peak.betCoins += payoutOf(bet);
  }
  // Bets just paid above are converted too. Since the balance is then emptied, a repeated call
  // adds nothing.
  if (now < editionEnd(peak.toppedUp.edition)) return;
  peak.coins += peak.betCoins;
  peak.betCoins = 0;
}

/** Brings the coins up to date for a player who is following the tournament. */
export function topUp(visit: Visit) {
  // This must run before toppedUp moves to the current edition. Otherwise coins left from an ended
  // edition would be measured against the new edition's end and stay bet coins.
  payBets(visit);
  const { peak } = visit.player;
  const phase = peakPhase(visit);
  const current = { edition: visit.world.peak.begins, round: phase.round };
  const isDone = peak.toppedUp.edition === current.edition && peak.toppedUp.round >= current.round;
  if (phase.status === status.waiting || isDone) return;
  peak.toppedUp = current;
  // Lifts a low balance to the minimum instead of adding to it, so a player who already has more
  // gains nothing.
  peak.betCoins = Math.max(peak.betCoins, rules.least);
}

const betOf = ({ player, world }: Visit, round: number) =>
  player.peak.bets.find((bet) => bet.edition === world.peak.begins && bet.round === round);

export function guessDot(visit: Visit): Flag {
  const phase = peakPhase(visit);
  return flagOf(phase.status === status.betting && !betOf(visit, phase.round));
}

const featuredOf = ({ rounds }: Edition, round: number) => rounds[round]!.fights[rounds[round]!.featured]!;

/** The left side's share of all stakes in percent. The townspeople favour the stronger team, and waver until the end. */
function leftSupport(visit: Visit, edition: Edition, round: number): number {
  // Squaring widens the gap: scores of 300 and 200 give the left side 90000 / 130000, about 0.69,
  // instead of 0.6.
  const [left = 1, right = 1] = featuredOf(edition, round).uids.map((uid) => edition.entrants[uid]!.team.score ** 2);
  const seconds = Math.max(0, resultTime(edition.begins, round) - visit.now) / 1000;
  // The first part is tied to the edition and round, the second swings with the time left. From
  // the result time on, the seconds are 0 and so is the sine, which ends the wavering.
  const mood = 0.3 * (fixedRandom(round, `peak ${edition.begins}`).next() - 0.5) + 0.06 * Math.sin(seconds / 9);
  const crowd = clamp(left / (left + right) + mood, 0.05, 0.95);
  const [onLeft, onRight] = visit.world.peak.stakes[round] ?? [0, 0];
  // The townspeople weigh as much as rules.crowd staked coins, so players' stakes move the figure
  // more the larger they are.
  return Math.round((100 * (rules.crowd * crowd + onLeft)) / (rules.crowd + onLeft + onRight));
}

function guessList(visit: Visit): PetPeakGuessSide[] {
  const { status: now, round, told } = peakPhase(visit);
  const edition = now === status.betting || now === status.result ? latestEdition(visit) : null;
  if (!edition) return [];
  const { uids, winner } = featuredOf(edition, round);
  const support = leftSupport(visit, edition, round);
  return uids.map((uid, side) => {
    const { head, team } = edition.entrants[uid]!;
    const list = team.list.map(({ uuid, quality, qualityLvl = 0, nature }) => {
      const name = textOf(species.find((breed) => breed.uuid === uuid)!.name, visit.player.language);
      return { species: uuid, name, quality, qualityLvl, nature };
    });
    // Both sides show 0 until the round has been told, although the edition already holds the
    // winner.
    const win = flagOf(told > round && winner === side);
    return { support: side ? 100 - support : support, win, player: head, pet: { score: team.score, list } };
  });
}

/** The round's featured fight, and the player's bet on it. */
export function betRecord(visit: Visit) {
  const { round } = peakPhase(visit);
  const sides = guessList(visit);
  const bet = sides.length ? betOf(visit, round) : undefined;
  const paid = bet?.isPaid ? payoutOf(bet) : 0;
  // Without a bet both operands are undefined and this is true, but paid is 0 then, so both coin
  // fields stay 0.
  const isWon = bet?.side === bet?.winner;
  return {
    guessList: sides,
    fightId: sides[0] ? fightIdOf(visit.world.peak.begins, round, sides[0].player.uid) : "",
    guess: bet ? bet.side + 1 : 0,
    winCoin: isWon ? paid : 0,
    backCoin: isWon ? 0 : paid,
    petPeakGuessCoin: visit.player.peak.betCoins,
    guessDot: guessDot(visit),
  };
}

export const betHandlers = {
  "/pet-peak/get-guess-info": (visit) => ({ guessList: guessList(visit) }),

  "/pet-peak/guess": (visit, { isLeft, cnt }) => {
    const side = flag(isLeft) ? 0 : 1;
    const { peak } = visit.player;
    const { status: now, round } = peakPhase(visit);
    const edition = latestEdition(visit);
    if (!edition || now !== status.betting) throw new Refusal("ui_peak_betsClosed");
    if (betOf(visit, round)) throw new Refusal("ui_pets500");
    // Topping up before the balance check lets a player bet with coins that this round grants or
    // that earlier bets have just paid.
    topUp(visit);
    const stake = whole(cnt, 1, rules.limit);
    if (stake > peak.betCoins) throw new Refusal("ui_peak_noBetCoins");
    peak.betCoins -= stake;
    const { uids, winner } = featuredOf(edition, round);
    const players = uids.map((uid) => edition.entrants[uid]!.head);
    // The winner and the players are stored with the bet, so paying and listing it does not need
    // the edition, which may have been dropped by then.
    const bet: Bet = { edition: edition.begins, round, side, stake, winner, players, isPaid: false };
    peak.bets = [bet, ...peak.bets].slice(0, keptLogEntries);
    const stakes = (visit.world.peak.stakes[round] ??= [0, 0]);
    stakes[side] += stake;
    // Read after the stake is recorded, so the reply includes it in both the support and the
    // remaining balance.
    const { guess, guessList, petPeakGuessCoin, guessDot } = betRecord(visit);
    return { guess, guessList, petPeakGuessCoin, guessDot };
  },

  "/pet-peak/show-guess-history": (visit) => {
    // Paying first lets bets decided since the last payout pass the filter below.
    payBets(visit);
    const winOf = (bet: Bet, side: number) => flagOf(bet.winner === side);
    // The listed coins are net of the stake, so a payout smaller than the stake shows as a
    // negative number.
    const list = visit.player.peak.bets
      .filter(({ isPaid }) => isPaid)
      .map((bet) => ({
        ...levelOf(visit, bet.round),
        fightId: fightIdOf(bet.edition, bet.round, bet.players[0]!.uid),
        win: winOf(bet, 0),
        players: bet.players.map((player, side) => ({ ...player, win: winOf(bet, side) })),
        gotCoin: payoutOf(bet) - bet.stake,
      }));
    return { list };
  },
} satisfies Handlers;
