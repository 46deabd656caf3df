import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** The highest bet that is unlocked for good. Bets above 3 are temporary. */
function levelOf() {
  if (DataProxy.isUnlockFeature(FeatureType.BetEnergy3)) return 3;
  return DataProxy.isUnlockFeature(FeatureType.BetEnergy2) ? 2 : 1;
}

/** There is no choice during the first guide. */
export const canChooseBet = () => levelOf() > 1 && !DataProxy.isGuide();

/** The temporary bets that the energy allows, or has allowed earlier in this run, in the server's order. */
const temporaryBets = (level: number) => {
  const isOffered = ({ bet, limit }: { bet: number; limit: number }) =>
    bet > level && (bet <= Global.rollMaxBet || limit <= LoginData.energy);
  return [...new Set(LoginData.qipanBetConfig.filter(isOffered).map(({ bet }) => bet))];
};

const raiseMost = (bet = 1) => {
  Global.rollMaxBet = Math.max(Global.rollMaxBet, bet);
};

/** The bets on offer and the chosen one, which it writes into the board's record. */
export class BetChoice {
  /** The highest temporary bet while its bubble is to show; otherwise 0. */
  news = 0;
  private fixed = [1];
  private temporary: number[] = [];
  private position = 0;
  /** The next tap goes straight to the highest bet. */
  private jumps = false;

  constructor() {
    raiseMost(temporaryBets(1).at(-1));
  }

  /** What the player has chosen. */
  get bet() {
    return this.all[this.position] ?? 1;
  }

  private get all() {
    return [...this.fixed, ...this.temporary];
  }

  /** The board has opened, or comes back. */
  show() {
    const most = this.temporary.at(-1);
    this.jumps = !most || QipanInfoData.bet !== most;
    this.refreshTemporary(this.jumps);
  }

  /** Rebuilds the list of unlocked bets, and chooses the highest if asked to. */
  unlock(choosesHighest = false) {
    this.fixed = [1, 2, 3].slice(0, levelOf());
    const chosen = this.fixed.indexOf(QipanInfoData.bet);
    if (chosen >= 0) this.position = chosen;
    if (choosesHighest) {
      this.position = this.fixed.length - 1;
      this.choose();
    }
  }

  /** Recomputes the temporary bets. Unless renewed, the list only grows while the energy covers the chosen bet. */
  refreshTemporary(showsBubble: boolean, renews = false) {
    this.news = 0;
    if (levelOf() === 3) {
      const bets = temporaryBets(3).sort((one, other) => one - other);
      const keeps =
        this.temporary.length > 0 && LoginData.energy >= QipanInfoData.bet && bets.length <= this.temporary.length;
      if (renews || !keeps) this.temporary = bets;
      raiseMost(this.temporary.at(-1));
      if (showsBubble) this.news = this.temporary.at(-1) ?? 0;
    }
    this.choose();
  }

  /** Returns whether the energy now allows more temporary bets. */
  energyChanged(): boolean {
    if (levelOf() < 3 || temporaryBets(3).length <= this.temporary.length) return false;
    this.refreshTemporary(true, true);
    return true;
  }

  /** Chooses the next bet. Returns whether that is the highest temporary one. */
  next(): boolean {
    this.refreshTemporary(false, true);
    const last = this.all.length - 1;
    this.position = this.position < last ? this.position + 1 : 0;
    const hasTemporary = this.temporary.length > 0;
    if (this.jumps && hasTemporary) {
      this.position = last;
      this.jumps = false;
    }
    this.choose();
    return hasTemporary && this.position === last;
  }

  /** Writes the chosen bet into the board's record. */
  choose() {
    this.position = Math.min(this.position, this.all.length - 1);
    QipanInfoData.bet = this.bet;
    raiseMost(this.bet);
  }
}
