import { DataProxy } from "#core/flows/DataProxy.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { type Node, stage, type Vec2 } from "#engine";
import { shownStep } from "#guide/machine/machine.ts";
import { front } from "#platform/front.ts";
import { isBuildingFirstShop } from "#town/builds/guide.ts";
import type { Random } from "../../server/core/random.ts";
import { holdings } from "../../server/core/wallet.ts";
import { guideView } from "../driver/guides.ts";
import { failures } from "../driver/Network.ts";
import { brokenTexts, middleOf, obstacleTo } from "../driver/screen.ts";
import type { Game } from "../driver.ts";
import { type Damage, damagePush, damageReply } from "./damage.ts";
import { doubleTap } from "./doubleTap.ts";
import type { Logbook } from "./Logbook.ts";
import type { Options } from "./options.ts";
import { isHome, listening, openings, openViews, pathOf, seenStep } from "./sight.ts";
import { codes, ways } from "./starts.ts";

/** After this many taps the monkey returns to the town. */
const tapsPerOuting = 25;
/** A screen that is still the same after this many attempts to leave it is a trap. */
const attemptsToLeave = 60;
/** So is a chain of screens that has not ended after this many. */
const attemptsToGetHome = 800;
const exits = /close|back|cancel|skip/i;
/** The share of taps that are double taps. */
const doubled = 0.3;
const wholeOuting = Number.POSITIVE_INFINITY;

/** Plays at random, and notes script errors, broken texts, screens that cannot be left and wrong totals. */
export class Monkey {
  /** A reply has lost a total in a way that no client can notice. */
  private isTotalHidden = false;

  constructor(
    private game: Game,
    private random: Random,
    private log: Logbook,
    private options: Omit<Options, "seed">,
  ) {
    // The longest frame that the clock takes in full: a slow device's, and a third of the work.
    game.frame = 0.1;
  }

  /** Goes somewhere, taps around and returns. False after a trap or wrong totals: the client must be started again. */
  async outing(): Promise<boolean> {
    const { log } = this;
    log.beginOuting();
    await this.setOut();
    this.disturb(this.options);
    const end = Math.min(log.counts.taps + tapsPerOuting, this.options.taps);
    for (; log.counts.taps < end; log.counts.taps++) await this.act();
    this.disturb({ failures: 0, damage: 0 });
    return (await this.returnToTown()) && (await this.compareHoldings());
  }

  // --- Going out ---

  /** Starts in the town, at a navigation code or, as a veteran, at the end of a way. */
  private async setOut() {
    const { game, random, options } = this;
    if (!isHome() || DataProxy.isGuide()) return;
    if (options.player === "veteran" && random.chance(0.4)) {
      const way = this.takeRare(ways, ({ title }) => title);
      // Earlier outings may have left the client unfit for a way. Then the outing starts where the way broke off.
      const brokeOff = (error: Error) => this.log.step(`the way broke off: ${error.message.slice(0, 80)}`);
      await this.step(`follow the way to ${way.title}`, () => game.follow(way).catch(brokeOff));
    } else if (random.chance(0.6)) {
      const code = this.takeRare(codes, String);
      this.disturb(options);
      await this.step(`go to ${code}`, () => game.goto(code).catch((error) => void game.faults.push(error)));
    }
  }

  /** Sets the shares of the requests that fail, and of the replies and pushes that are damaged. */
  private disturb(shares: Pick<Options, "failures" | "damage">) {
    const { game, random, log } = this;
    const tell = (name: string, damage: Damage | null) => {
      if (!damage) return;
      log.counts.damaged++;
      log.step(`${name} is damaged: ${damage.field.join(".")} ${damage.kind}`);
      const isPlain = damage.kind === "wrong type" && damage.field.length === 1;
      const totals = game.onServer(holdings);
      this.isTotalHidden ||= !isPlain && damage.field.some((key) => key in totals);
    };
    game.network.chooseFailure = (path) => {
      // The run needs its player.
      if (path === ServerMsg.player_del_account) return "refused";
      if (!random.chance(shares.failures)) return undefined;
      const failure = random.pick(failures);
      log.counts.failed++;
      log.step(`${path} fails: ${failure}`);
      return failure;
    };
    game.network.changeReply = (whole, path) => {
      if (!whole.startsWith('{"errcode":0,')) log.step(`${path} is refused`);
      if (!random.chance(shares.damage)) return whole;
      const { text, done } = damageReply(whole, random);
      tell(path, done);
      return text;
    };
    game.network.changePush = (whole) => {
      if (!random.chance(shares.damage)) return whole;
      const { text, done, type } = damagePush(whole, random);
      tell(`the push ${type}`, done);
      return text;
    };
  }

  private async act() {
    const { game, random } = this;
    const chance = random.next();
    if (chance < 0.01) await this.stayAway();
    else if (chance < 0.07) await this.drag();
    else if (chance < 0.15) await this.step("tap anywhere", () => game.tapAt(this.anywhere()));
    else if (chance < 0.7 && seenStep()) await this.obeyGuide();
    else await this.tapOneOf(listening());
    // Some taps follow at once, while things still move.
    if (random.chance(0.6)) await game.play(random.next());
  }

  private stayAway() {
    return this.step("two hours in the background", async () => {
      front.left.emit();
      await this.game.skip({ hours: 2 });
      front.returned.emit();
      await this.game.settle();
    });
  }

  private anywhere() {
    const { random } = this;
    return { x: random.whole(0, stage.width), y: random.whole(0, stage.height) };
  }

  private drag() {
    return this.step("drag", () => this.game.drag(this.anywhere(), this.anywhere()));
  }

  /** Strokes over the whole screen, which is the only way out of a scratch card. */
  private rub() {
    return this.step("rub", async () => {
      for (let y = 20; y < stage.height; y += 30) await this.game.drag({ x: 10, y }, { x: stage.width - 10, y });
    });
  }

  private obeyGuide() {
    const target = guideView()?.target;
    const place = target?.activeInTree ? (target.outline ? target.toWorld() : middleOf(target)) : null;
    return this.step(`obey ${guideStep()}`, () => this.game.tapAt(place ?? stage.centre));
  }

  /** Taps the first of the choices that has a node within reach. */
  private tapOneOf(...choices: Node[][]) {
    for (const nodes of choices) {
      const left = new Map(nodes.map((node) => [node, pathOf(node)]));
      while (left.size) {
        const [node, path] = this.pickRare([...left], ([, path]) => path);
        left.delete(node);
        if (obstacleTo(node)) continue;
        this.count(path);
        return this.tap(path, middleOf(node)!);
      }
    }
    return this.step("wait", () => this.game.play(1));
  }

  private async tap(name: string, place: Vec2) {
    if (!this.random.chance(doubled)) return this.step(`tap ${name}`, () => this.game.tapAt(place));
    return this.step(`double-tap ${name}`, async () => {
      const strayed = await doubleTap(this.game, place);
      if (strayed) this.log.note(`the second tap of a double tap did something new: ${strayed}`);
    });
  }

  /** Prefers what it has seldom tried, to get into every corner. */
  private pickRare<T>(list: T[], nameOf: (entry: T) => string) {
    return this.random.pickBy(list, (entry) => (1 + (this.log.tried.get(nameOf(entry)) ?? 0)) ** -2);
  }

  private takeRare<T>(list: T[], nameOf: (entry: T) => string) {
    const entry = this.pickRare(list, nameOf);
    this.count(nameOf(entry));
    return entry;
  }

  private count(name: string) {
    this.log.tried.set(name, (this.log.tried.get(name) ?? 0) + 1);
  }

  // --- Coming back ---

  /** A guide may hold the player, as long as it goes on for one who obeys it. */
  private async returnToTown(): Promise<boolean> {
    const { game } = this;
    const attempts = new Map<string, number>();
    const triedBefore = new Map(this.log.tried);
    const isUntried = (node: Node) => this.log.tried.get(pathOf(node)) === triedBefore.get(pathOf(node));
    for (let total = 0; !isHome(); total++) {
      const key = `${openings()} ${guideStep()}`;
      const count = (attempts.get(key) ?? 0) + 1;
      attempts.set(key, count);
      const nodes = listening();
      if (count > attemptsToLeave || total > attemptsToGetHome) {
        const screen = [...openViews(), guideStep()].join(" ").trim();
        const reached = nodes.filter((node) => !obstacleTo(node)).map(pathOf);
        this.log.note(`cannot be left: ${screen}\nwithin reach: ${reached.slice(-8).join(" ")}`, wholeOuting);
        return false;
      }
      const shopWork =
        count > 3 && isBuildingFirstShop() ? nodes.filter((node) => pathOf(node).includes("/ShopsNode/")) : [];
      // Tapping beside a step that cannot be done lets the player go, so the guide is not always obeyed.
      if (seenStep() && count % 10 && count < 30) await this.obeyGuide();
      // The building panel keeps the player until the first shop is open.
      else if (shopWork.length && !seenStep() && count % 4) await this.tapOneOf(shopWork, nodes);
      else if (count % 14 === 0) await this.rub();
      // A pop-up that closes at a tap on its backdrop may have something else in the backdrop's middle.
      else if (count % 5 === 0 || seenStep())
        await this.step("tap the backdrop", () => game.tapAt({ x: 10, y: stage.height / 4 }));
      else if (count % 7 === 0) await this.drag();
      // The way out may be a button that has been tapped so often that chance no longer picks it.
      else if (count > attemptsToLeave / 3) await this.tapOneOf(nodes.filter(isUntried), nodes);
      else await this.tapOneOf(count % 4 ? nodes.filter(({ name }) => exits.test(name)) : [], nodes);
      await game.play(count < 4 ? 0.5 : 1.5);
    }
    return true;
  }

  private async compareHoldings(): Promise<boolean> {
    const { game, log } = this;
    // A reply without a total looks like one that has not changed it. The next re-entry must put that right.
    if (this.isTotalHidden) DataProxy.rereadState();
    this.isTotalHidden = false;
    const unlike = await game.unlikeHoldings();
    this.look();
    if (unlike.length) log.note(`totals unlike the server's: ${JSON.stringify(unlike)}`, wholeOuting);
    return !unlike.length;
  }

  // --- Findings ---

  private async step(name: string, run: () => Promise<void>) {
    this.log.step(name);
    await run();
    this.look();
  }

  /** Damage is expected to break scripts and texts of the client, but never the server. */
  private look() {
    const { game, log, options } = this;
    for (const view of openViews()) log.views.add(view);
    for (const fault of game.faults.splice(0)) {
      const stack = String((fault as Error).stack ?? fault);
      if (!options.damage || stack.includes("/server/")) log.note(`script error: ${stack}`);
      else log.stepOnce(`script error: ${stack.split("\n", 2).join("")}`);
    }
    if (!options.damage) for (const text of brokenTexts()) log.note(`broken text: ${text}`);
  }
}

function guideStep() {
  const shown = shownStep();
  return shown ? `step ${shown.step} of ${GuideEventType[shown.guide]}` : "";
}
