import { DataProxy } from "#core/data/DataProxy.ts";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { QipanInfoData } from "./DiceProxy.ts";

/** The highest bet that is unlocked for good. Those beyond 3 are only lent. */
function levelOf() {
  if (DataProxy.isUnlockFeature(FeatureType.BetEnergy3)) return 3;
  return DataProxy.isUnlockFeature(FeatureType.BetEnergy2) ? 2 : 1;
}

/** Whoever is still being led through the first steps bets nothing. */
export const canChooseBet = () => levelOf() > 1 && !DataProxy.isGuide();

/** The bets that much energy lends, or has once lent in this run, in the order of the server's table. */
const lentBets = (level: number) => {
  const isLent = ({ bet, limit }: { bet: number; limit: number }) =>
    bet > level && (bet <= Global.rollMaxBet || limit <= LoginData.energy);
  return [...new Set(LoginData.qipanBetConfig.filter(isLent).map(({ bet }) => bet))];
};

const raiseMost = (bet = 1) => {
  Global.rollMaxBet = Math.max(Global.rollMaxBet, bet);
};

/** Which bet the next roll has, and which ones a player may go through. It writes the choice into the board's record. */
export class BetChoice {
  /** The highest bet that is lent, while the player is to be told of it; otherwise 0. */
  news = 0;
  private fixed = [1];
  private lent: number[] = [];
  private position = 0;
  /** The next tap goes straight to the highest bet. */
  private jumps = false;

  constructor() {
    raiseMost(lentBets(1).at(-1));
  }

  /** What the player has chosen. */
  get bet() {
    return this.all[this.position] ?? 1;
  }

  private get all() {
    return [...this.fixed, ...this.lent];
  }

  /** The board has opened, or comes back. */
  show() {
    const most = this.lent.at(-1);
    this.jumps = !most || QipanInfoData.bet !== most;
    this.borrow(this.jumps);
  }

  /** Takes in what has been unlocked, and chooses the highest of it if wanted. */
  unlock(choosesHighest = false) {
    this.fixed = [1, 2, 3].slice(0, levelOf());
    const chosen = this.fixed.indexOf(QipanInfoData.bet);
    if (chosen >= 0) this.position = chosen;
    if (choosesHighest) {
      this.position = this.fixed.length - 1;
      this.choose();
    }
  }

  /** Looks anew at what the energy lends. Bets that are there stay as long as the energy is enough for the chosen one. */
  borrow(tells: boolean, renews = false) {
    this.news = 0;
    if (levelOf() === 3) {
      const bets = lentBets(3).sort((one, other) => one - other);
      const keeps = this.lent.length > 0 && LoginData.energy >= QipanInfoData.bet && bets.length <= this.lent.length;
      if (renews || !keeps) this.lent = bets;
      raiseMost(this.lent.at(-1));
      if (tells) this.news = this.lent.at(-1) ?? 0;
    }
    this.choose();
  }

  /** More energy may lend more. Answers whether it does. */
  energyChanged(): boolean {
    if (levelOf() < 3 || lentBets(3).length <= this.lent.length) return false;
    this.borrow(true, true);
    return true;
  }

  /** Goes on to the next bet. Answers whether that is the highest one that is lent. */
  next(): boolean {
    this.borrow(false, true);
    const last = this.all.length - 1;
    this.position = this.position < last ? this.position + 1 : 0;
    const hasLent = this.lent.length > 0;
    if (this.jumps && hasLent) {
      this.position = last;
      this.jumps = false;
    }
    this.choose();
    return hasLent && this.position === last;
  }

  private choose() {
    this.position = Math.min(this.position, this.all.length - 1);
    QipanInfoData.bet = this.bet;
    raiseMost(this.bet);
  }
}
