import { LoginData } from "#core/state/LoginData.ts";

/** By navigation code: what the ways to more income sell, and how many steps the player buys on each visit. */
const ways: Record<string, { kind: string; steps: number }> = {
  bLvl: { kind: "shopOutput", steps: 10 },
  bPerson: { kind: "shopCapacity", steps: 1 },
  buildPublic: { kind: "buildPublic", steps: 1 },
  visitor: { kind: "visitorCapacity", steps: 2 },
};

/** What the player wants to buy, and what they have run out of. */
export class Purse {
  shortOf: string | null = null;
  private way: { kind: string; steps: number } | null = null;

  /** Takes the way that a navigation code leads to. */
  follow(code: string) {
    this.way = { ...ways[code.replace(/\d.*/, "")]! };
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
