import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { clock, type Node } from "#engine";
import { isReached } from "#guide/goals/TaskGuide.ts";
import { shownStep } from "#guide/machine/machine.ts";
import { front } from "#platform/front.ts";
import { brokenTexts, obstacleTo } from "../../driver/screen.ts";
import type { Game } from "../../driver.ts";
import { followStep, nameOf } from "./guideSteps.ts";
import { type Habit, habits } from "./habits.ts";
import { Purse } from "./Purse.ts";
import { leave, openViews, press, tappableIn } from "./screen.ts";

/** A player who has had this many turns in one view or guide step is stuck there. */
const mostTurns = 80;
/** So is one who has had this many turns without buying or earning anything. */
const mostIdleTurns = 300;
/** The town earns for two hours of an absence. */
const hoursAway = 2;
const mostAbsences = 150;
/** More announcements than this are too many between two moves of the player's own. */
const mostAnnouncements = 2;
/** After this many rolls the player checks whether the wood is enough. */
const rollsPerOuting = 10;

/** A new player who pays nothing, does what guides and goals ask for, and closes whatever else comes up. */
export class Newcomer {
  readonly purse = new Purse();
  /** Guide steps that point at nothing, texts that nobody should read, and floods of announcements. */
  readonly findings = new Set<string>();
  /** The guide steps and views that were met, in order. */
  readonly trail: string[] = [];
  turnsInView = 0;
  /** The day of the last sign-in. */
  signedOn = "";
  private idleTurns = 0;
  private absences = 0;
  private rollsForWood = 0;
  private standing = "";
  private featuresSeen = 0;

  constructor(readonly game: Game) {}

  /** Plays until the current goal's reward is collected. */
  async reachGoal() {
    const { id } = LoginData.newGoal;
    while (LoginData.newGoal.id === id && !LoginData.newGoal.finish) await this.act();
  }

  /** Looks at the screen, and does one thing. */
  async act() {
    const { game } = this;
    if (game.faults.length) throw game.faults[0];
    this.checkProgress();
    const step = shownStep();
    const views = openViews();
    const view = views.at(-1);
    this.enter([...views.map(({ name }) => name), ...(step ? [nameOf(step)] : [])].join(" > ") || "town");
    if (step) {
      const fault = await followStep(game, step);
      if (fault) this.findings.add(`${this.trail.at(-1)}: ${fault}`);
    } else if (!view) await this.inTown();
    else if (view.name === "NewDiceView") await this.onBoard(view);
    else await this.habitFor(view)(this, view);
  }

  private habitFor({ name }: Node): Habit {
    // The first turn is for looking, while the view comes in and its guide begins.
    if (!this.turnsInView) return () => this.game.play(0.6);
    return habits[name as keyof typeof habits] ?? ((_, view) => leave(this.game, view));
  }

  private enter(place: string) {
    if (place !== this.trail.at(-1)) {
      this.trail.push(place);
      this.turnsInView = 0;
    } else if (++this.turnsInView > mostTurns) this.fail("is stuck");
    if (this.turnsInView === 1) for (const text of brokenTexts()) this.findings.add(`${place}: "${text}"`);
  }

  private async inTown() {
    const { game, purse } = this;
    const card = game.find("newGoalNode/Info");
    if (!card || obstacleTo(card) || !this.turnsInView) return game.play(0.5);
    this.countAnnouncements();
    if (purse.shortOf && !isReached()) {
      if (purse.shortOf === "wood" && this.hasEnergy) return press(game, game.find("MainButton")!, "diceBtn");
      return this.goAway();
    }
    purse.backToGoal();
    await press(game, card, "Info");
    await game.play(0.5);
  }

  private async onBoard(board: Node) {
    const { game, purse } = this;
    const roll = game.find("BtnRoll", board);
    if (!roll || obstacleTo(roll)) return game.play(0.5);
    this.countAnnouncements();
    const isForGoal = /dice|fruit/.test(LoginData.newGoal.gotoNew) && !isReached();
    if (!isForGoal && !purse.shortOf) return press(game, board, "eCloseBtn");
    if (!this.hasEnergy) {
      purse.shortOf = isForGoal ? "energy" : null;
      return isForGoal ? this.goAway() : undefined;
    }
    if (QipanInfoData.bet < this.highestBet && LoginData.energy >= this.highestBet) await press(game, board, "BtnBet");
    this.turnsInView = Math.min(this.turnsInView, 1);
    await press(game, board, "BtnRoll");
    if (!isForGoal && ++this.rollsForWood % rollsPerOuting === 0) purse.shortOf = null;
  }

  private countAnnouncements() {
    const { unlocked } = LoginData.systemUnlock;
    const announced = unlocked.slice(this.featuresSeen);
    if (announced.length > mostAnnouncements) this.findings.add(`announced in a row: ${announced.join(", ")}`);
    this.featuresSeen = unlocked.length;
  }

  private get hasEnergy() {
    return LoginData.energy >= QipanInfoData.bet;
  }

  private get highestBet() {
    return [3, 2].find((bet) => LoginData.systemUnlock.unlocked.includes(`betx${bet}`)) ?? 1;
  }

  private async goAway() {
    this.trail.push(`away, short of ${this.purse.shortOf}`);
    this.purse.shortOf = null;
    this.absences++;
    front.left.emit();
    await this.game.skip({ hours: hoursAway });
    front.returned.emit();
    await this.game.play(1);
  }

  private checkProgress() {
    const { newGoal, speed, wood, energy } = LoginData;
    const standing = [newGoal.id, newGoal.cnt, speed, wood, energy, this.absences].join();
    this.idleTurns = standing === this.standing ? this.idleTurns + 1 : 0;
    this.standing = standing;
    if (this.idleTurns > mostIdleTurns) this.fail("gets nowhere");
    if (this.absences > mostAbsences) this.fail("cannot afford the way");
  }

  private fail(what: string): never {
    const view = openViews().at(-1);
    const buttons = view ? tappableIn(view).map(({ name }) => name) : [];
    throw new Error(
      `On ${new Date(clock.now).toISOString()}, at goal ${LoginData.newGoal.id}, the player ${what}.\n` +
        `Last seen: ${this.trail.slice(-12).join("; ")}\nCan be tapped: ${buttons.join(" ")}`,
    );
  }
}
