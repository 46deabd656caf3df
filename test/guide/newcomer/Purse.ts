import { LoginData } from "#core/state/LoginData.ts";

/** The rows of the panel that lists the ways to more income, with how many steps the player buys on each visit. */
const ways = [
  { kind: "shopOutput", row: 0, steps: 10 },
  { kind: "shopCapacity", row: 1, steps: 1 },
  { kind: "shopOutput", row: 0, steps: 10 },
  { kind: "buildPublic", row: 2, steps: 1 },
  { kind: "visitorCapacity", row: 3, steps: 2 },
  { kind: "buildPublic", row: 2, steps: 1 },
];

/** What the player wants to buy, and what they have run out of. */
export class Purse {
  shortOf: string | null = null;
  private visits = 0;
  private way: { kind: string; steps: number } | null = null;

  /** Takes the ways to more income in turn; returns the row of the next. */
  nextWay() {
    const way = ways[this.visits++ % ways.length]!;
    this.way = { ...way };
    return way.row;
  }

  backToGoal() {
    this.way = null;
  }

  /** The kind of upgrade to buy next; empty when it is enough for this visit. */
  wanted() {
    const { way } = this;
    if (!way) return LoginData.newGoal.taskType;
    return way.steps-- > 0 ? way.kind : "";
  }

  fallShort(what: string) {
    // Income can be raised without wood, so the player rolls only for the wood that a goal needs.
    if (what === "gold" || !this.way) this.shortOf = what;
    this.way = { kind: "", steps: 0 };
  }
}
