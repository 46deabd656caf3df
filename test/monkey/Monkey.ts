import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { type Node, stage } from "#engine";
import type { Random } from "../../server/core/random.ts";
import { failures } from "../driver/Network.ts";
import { brokenTexts, middleOf, obstacleTo, shownNodes } from "../driver/screen.ts";
import type { Game } from "../driver.ts";

/** After so many taps the monkey looks for the way back to the town. */
const tapsPerOuting = 25;
/** A screen that is still the same after so many attempts to leave it is a trap. */
const attemptsToLeave = 40;
const exits = /close|back|cancel|skip/i;

const openViews = () =>
  Object.values(ViewType)
    .filter((view) => UIView._ins.isShow(view))
    .map((view) => view.split("/").at(-1))
    .join(", ");

const tappable = () =>
  shownNodes().filter((node) => node.touchListeners?.some(({ watch }) => !watch) && !obstacleTo(node));

function pathOf(node: Node | null): string {
  if (!node?.parent || node.name.endsWith("Layer")) return "";
  return [pathOf(node.parent), node.name].filter(Boolean).join("/");
}

/** Plays at random, and notes script errors, broken texts and screens that cannot be left. */
export class Monkey {
  /** Each finding, with what led to it the first time. */
  readonly findings = new Map<string, string>();
  /** How often each node was tapped, by its path. */
  readonly tapped = new Map<string, number>();
  private trail: string[] = [];

  constructor(
    private game: Game,
    private random: Random,
  ) {}

  /** @param failureRate The share of requests that fail. */
  async play(taps: number, failureRate: number) {
    const { game, random } = this;
    for (let left = taps; left > 0; left -= tapsPerOuting) {
      game.network.chooseFailure = (path) => {
        if (!random.chance(failureRate)) return undefined;
        const failure = random.pick([...failures]);
        this.trail.push(`${path} fails: ${failure}`);
        return failure;
      };
      for (let tap = 0; tap < Math.min(left, tapsPerOuting); tap++) await this.act();
      game.network.chooseFailure = () => undefined;
      if (!(await this.returnToTown())) return;
    }
  }

  private async act() {
    const { game, random } = this;
    const place = () => ({ x: Math.round(random.next() * stage.width), y: Math.round(random.next() * stage.height) });
    const chance = random.next();
    if (chance < 0.02) await this.step("two hours pass", () => game.skip({ hours: 2 }));
    else if (chance < 0.07) await this.step("drag", () => game.drag(place(), place()));
    else if (chance < 0.17) await this.step("tap anywhere", () => game.tapAt(place()));
    else await this.tapOneOf(tappable());
    // Some taps follow at once, while things still move.
    if (random.chance(0.6)) await game.play(random.next());
  }

  /** Prefers what it has seldom tapped, to get into every corner. */
  private async tapOneOf(nodes: Node[]) {
    if (!nodes.length) return this.step("wait", () => this.game.play(1));
    const timesOf = (node: Node) => this.tapped.get(pathOf(node)) ?? 0;
    const node = this.random.pickBy(nodes, (one) => 1 / (1 + timesOf(one)));
    this.tapped.set(pathOf(node), timesOf(node) + 1);
    await this.step(`tap ${pathOf(node)}`, () => this.game.tapAt(middleOf(node)!));
  }

  private async returnToTown(): Promise<boolean> {
    const isHome = (nodes: Node[]) =>
      UIView._ins.isHideAllView() && nodes.some((node) => UIView._ins.getView(ViewType.MainButton)?.contains(node));
    const attempts = new Map<string, number>();
    for (let nodes = tappable(); !isHome(nodes); nodes = tappable()) {
      const screen = openViews();
      const count = (attempts.get(screen) ?? 0) + 1;
      attempts.set(screen, count);
      if (count > attemptsToLeave) {
        this.note(`cannot be left: ${screen}`);
        return false;
      }
      const ways = nodes.filter(({ name }) => exits.test(name));
      // A pop-up that closes at a tap on its backdrop may have something else in the backdrop's middle.
      if (count % 5 === 0) await this.step("tap the backdrop", () => this.game.tapAt({ x: 10, y: stage.height / 4 }));
      else await this.tapOneOf(ways.length && count % 4 ? ways : nodes);
      await this.game.play(1);
    }
    return true;
  }

  private async step(name: string, run: () => Promise<void>) {
    this.trail.push(name);
    await run();
    for (const fault of this.game.faults.splice(0)) this.note(`script error: ${(fault as Error).stack ?? fault}`);
    for (const text of brokenTexts()) this.note(`broken text: ${text}`);
  }

  private note(finding: string) {
    if (!this.findings.has(finding)) this.findings.set(finding, this.trail.slice(-8).join("\n  "));
  }
}
