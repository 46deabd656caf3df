import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { clock, type Node } from "#engine";
import { isReached } from "#guide/goals/TaskGuide.ts";
import { type StepRequest, shownStep } from "#guide/machine/machine.ts";
import { front } from "#platform/front.ts";
import { dayLength } from "../../../server/core/clock.ts";
import { guideView } from "../../driver/guides.ts";
import { brokenTexts, obstacleTo } from "../../driver/screen.ts";
import { startTime } from "../../driver/startTime.ts";
import type { Game } from "../../driver.ts";
import { followStep, nameOf, startsOver, tapBeside, unfinishedGuides } from "./guideSteps.ts";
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

/**
 * A new player who pays nothing, does what guides and goals ask for, and closes whatever else comes up. They tap twice
 * beside every guide's finger before they follow it.
 */
export class Newcomer {
  readonly purse = new Purse();
  /** Steps that point at nothing or come again, texts that nobody should read, and floods of announcements. */
  readonly findings = new Set<string>();
  /** The guide steps and views that were met, in order. */
  readonly trail: string[] = [];
  turnsInView = 0;
  /** How many turns ago a guide has led the player. */
  turnsUnled = 0;
  /** The day of the last sign-in. */
  signedOn = "";
  private idleTurns = 0;
  private absences = 0;
  private rollsForWood = 0;
  private standing = "";
  private featuresSeen = 0;
  /** The guide steps that have been met, and the last one of each guide. */
  private steps = new Set<string>();
  private lastSteps = new Map<number, number>();
  private distracted = new Set<string>();

  constructor(readonly game: Game) {}

  get island() {
    return LoginData.unlockIsland;
  }

  /** How long the game has been played. */
  get days() {
    return (clock.now - startTime) / dayLength;
  }

  get unfinishedGuides() {
    return unfinishedGuides();
  }

  hasFinished(guide: keyof typeof GuideEventType) {
    return services.isGuideEnd!(GuideEventType[guide]);
  }

  /** Whether a guide's step has just been met for the first time. */
  isAtNewStep() {
    const step = shownStep();
    if (!step || !guideView()?.isCanSkip || this.steps.has(nameOf(step))) return false;
    this.steps.add(nameOf(step));
    return true;
  }

  /** Goes by a navigation code, and taps on from there. */
  async goto([code, ...taps]: string[]) {
    this.turnsUnled = this.idleTurns = 0;
    await this.game.goto(code!);
    await this.game.play(2);
    for (const path of taps) {
      if (!shownStep()) await press(this.game, this.game.find("UIView")!, path);
      await this.game.play(2);
    }
  }

  /** Closes the game and opens it again. Each client has modules of its own, and so has its player. */
  async restart(): Promise<Newcomer> {
    const { game, purse, ...memory } = this;
    const next = await game.restart();
    const player: Newcomer = new (await import("./Newcomer.ts")).Newcomer(next);
    Object.assign(player.purse, purse);
    return Object.assign(player, memory, { turnsInView: 0 });
  }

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
    this.turnsUnled = step ? 0 : this.turnsUnled + 1;
    this.enter([...views.map(({ name }) => name), ...(step ? [nameOf(step)] : [])].join(" > ") || "town");
    if (step) await this.follow(step);
    else if (!view) await this.inTown();
    else if (view.name === "NewDiceView") await this.onBoard(view);
    else await this.habitFor(view)(this, view);
  }

  private async follow(step: StepRequest) {
    const name = nameOf(step);
    const last = this.lastSteps.get(step.guide) ?? 0;
    if (step.step < last && !startsOver(name)) this.findings.add(`${name} comes again after step ${last}`);
    this.lastSteps.set(step.guide, step.step);
    if (!this.distracted.has(name) && (await tapBeside(this.game))) return this.distracted.add(name);
    const fault = await followStep(this.game, step);
    if (fault) this.findings.add(`${this.trail.at(-1)}: ${fault}`);
  }

  private habitFor({ name }: Node): Habit {
    // The first turn is for looking, while the view comes in and its guide begins.
    if (!this.turnsInView) return () => this.game.play(1);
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
