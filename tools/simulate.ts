/*
 * Runs the game's server code in this process, with one player and a clock that is just a
 * variable. The loop at the end sets the clock to each visit of the day and calls play, which
 * collects and then keeps opening, buying and rolling. These actions send requests through ask
 * straight to the handlers, and buying, opening a shop and rolling move the clock on by the time
 * they take. Counters of what was spent, earned and rolled gather along the way for the printed
 * lines.
 */
import type { Path, Reply } from "#core/net/wire.ts";
import { isAllowed } from "../server/board/bets.ts";
import type { Received } from "../server/core/feature.ts";
import { Game } from "../server/core/game.ts";
import type { Visit } from "../server/core/visit.ts";
import { features, handlers, playerParts, worldParts } from "../server/features.ts";
import { systemUnlock } from "../server/hud/feature.ts";
import { prestigeOf } from "../server/town/heyday.ts";
import { speedOf } from "../server/town/income.ts";

/*
 * Prints how a new player gets on who always buys the cheapest thing there is, with the game's own requests and
 * answers: `npx tsx tools/simulate.ts 7` plays seven days.
 */

const second = 1000;
const hour = 3600 * second;

const days = Number(process.argv[2] ?? 7);

/** When the player comes on each day, in hours after the first time. */
const comings = [0, 1.5, 4, 8, 12];

/** How long things take the player, their pictures included. */
const takes = { roll: 8, step: 5, open: 15, level: 1, other: 5 };

/** A higher bet is chosen only if so many rolls are left. */
const fewRolls = 5;

/** The energy of the first minutes. */
const firstEnergy = 20;

/**
 * Months count from 0, so this is 5 March, ten o'clock local time.
 */
const start = new Date(2027, 2, 5, 10).getTime();
let now = start;

const game = new Game({
  features,
  duties: {},
  player: playerParts,
  world: worldParts,
  seed: 1,
  // Read anew at every call, so adding to the variable is all it takes to let time pass.
  time: () => now,
  present: () => [],
  send: () => {},
  onFault: console.error,
});
game.admit(1);

const act = <T>(what: (visit: Visit) => T): T => game.visit(1, what);

/** The player's current state, for reading. */
const player = () => act((visit) => visit.player);

act(({ player }) => (player.bag.energy = firstEnergy));

/**
 * Calls the handler directly inside a visit of the player; the path decides the types of
 * parameters and reply.
 */
const ask = <P extends Path>(path: P, params: Received<P>): Reply<P> => act((visit) => handlers[path]!(visit, params));

interface Offer {
  what: string;
  costType: string;
  cost: number;
  seconds: number;
  buy: () => unknown;
}

/** All that can be bought now on an island. */
function offersOf(islandId: string): Offer[] {
  const { islandBuilds, publics, visitorInfo } = ask("/island/show", { islandId });
  const found: Offer[] = [];
  const add = (
    what: string,
    costType: string | undefined,
    cost: number | undefined,
    seconds: number,
    buy: () => unknown,
  ) => void found.push({ what, costType: costType!, cost: cost!, seconds, buy });
  // Steps are offered for unfinished buildings too; what follows the check of finish is for
  // finished ones.
  for (const { id, finish, nextDecorate, lvls, stages, costNum, costType, canExtend, nextVals } of islandBuilds) {
    const buildId = String(id);
    for (const step of nextDecorate) {
      const buy = () => ask("/island/choose-decorate", { islandId, decorateId: String(step.id) });
      add("steps", step.costType, step.costNum, takes.step, buy);
    }
    if (!finish) continue;
    // Output, capacity and renovations stand at 0, 1 and 2, and costs use the same order. The
    // third number of a stage is the level at which upgrades stop.
    const [output, capacity, renovations] = lvls.map(String);
    // While a building can be extended, its output levels are not offered.
    if (canExtend) {
      const buy = () => ask("/island/extend", { islandId, buildId, fromLvl: renovations });
      add("renovations", costType[2], costNum[2], takes.other, buy);
    } else if (lvls[0]! < stages[0]![2]) {
      const buy = () =>
        ask("/island/upgrade-build", { islandId, buildId, type: "output", fromLvl: output, upgradeLvl: "1" });
      add("levels", costType[0], costNum[0], takes.level, buy);
    }
    // Staff also waits for the output level to reach the fourth of nextVals.
    if (lvls[1]! < stages[1]![2] && lvls[0]! >= nextVals[3]!) {
      const buy = () => ask("/island/upgrade-build", { islandId, buildId, type: "capacity", fromLvl: capacity });
      add("staff", costType[1], costNum[1], takes.other, buy);
    }
  }
  for (const { id, unlock, upgrade } of publics) {
    const publicId = String(id);
    // State 1 can be unlocked for its price; state 2 can be upgraded until the highest level.
    if (unlock.unlock === 1) {
      add("facilities", unlock.costType, unlock.costNum, takes.step, () =>
        ask("/island-public/unlock", { islandId, publicId }),
      );
    }
    if (unlock.unlock === 2 && upgrade.lvl < upgrade.maxLvl) {
      const buy = () => ask("/island-public/upgrade", { islandId, publicId, fromLvl: String(upgrade.lvl) });
      add("facilities", upgrade.costType, upgrade.costNum, takes.other, buy);
    }
  }
  for (const [index, type] of ["stream", "capacity"].entries()) {
    const level = visitorInfo.lvls[index]!;
    // The second condition concerns capacity alone, as index 0 is falsy: it waits until the stream
    // level reaches the third of nextVals.
    if (level >= visitorInfo.stages[index]![2] || (index && visitorInfo.lvls[0]! < visitorInfo.nextVals[2]!)) continue;
    const buy = () => ask("/island-visitor/upgrade", { islandId, type, fromLvl: String(level) });
    add("harbour", visitorInfo.costType[index], visitorInfo.costNum[index], takes.other, buy);
  }
  return found;
}

const time = () => {
  // Counts tenths of a minute and then divides by ten: 90 seconds are 15 tenths, so 1.5 min. From
  // an hour on, 1500 minutes read as day 2, 1 h.
  const minutes = Math.round((now - start) / second / 6) / 10;
  return minutes < 60 ? `${minutes} min` : `day ${Math.floor(minutes / 1440) + 1}, ${Math.floor(minutes / 60) % 24} h`;
};

const spent: Record<string, number> = {};
const earned: Record<string, number> = {};
let rolls = 0;

function report(event: string) {
  const { town, bag } = player();
  const figures = [
    `${speedOf(town, now)}/min`,
    `prestige ${bag.prestige ?? 0}`,
    `${rolls} rolls`,
    `${bag.gold} gold`,
    `${bag.wood} wood`,
  ];
  console.log(`${time().padEnd(12)} ${event.padEnd(24)} ${figures.join(", ")}`);
}

/** Opens and begins shops, and goes on to the next island. */
function getOn(): boolean {
  const islandId = String(player().town.islandId);
  const { status, islandBuilds, nextBuilds } = ask("/island/show", { islandId });
  const current = islandBuilds.find(({ finish }) => !finish);
  // An unfinished building without steps left is ready to open. One that still has steps blocks
  // the next building, and buyCheapest pays for them.
  if (current && !current.nextDecorate.length) {
    ask("/island/got-finish-reward", {});
    now += takes.open * second;
    report(`opens ${islandId}-${current.id}`);
    return true;
  }
  const next = nextBuilds[0];
  if (!current && next && speedOf(player().town, now) >= next.needSpeed) {
    const site = { islandId, buildId: String(next.id) };
    if (!next.isBuilding) {
      // Without enough wood this gives up for now, so that play goes on to buying and rolling and
      // tries again after each success.
      if ((player().bag.wood ?? 0) < next.needWood) return false;
      ask("/island/choose-build-by-wood", site);
    }
    ask("/island/choose-build", site);
    report(`begins ${islandId}-${next.id}`);
    return true;
  }
  if (status !== 3) return false;
  const nextIsland = String(player().town.islandId + 1);
  ask("/island/unlock-island", { islandId: nextIsland });
  ask("/island/show", { islandId: nextIsland });
  report(`ISLAND ${nextIsland}`);
  return true;
}

function buyCheapest(): boolean {
  // Looks at all islands in the player's town, not just the newest. Prices are compared as bare
  // numbers whatever the currency: 50 of one goes before 60 of another, and equal ones keep their
  // order in the list.
  const affordable = player()
    .town.islands.flatMap(({ id }) => offersOf(String(id)))
    .filter(({ costType, cost }) => cost <= (player().bag[costType] ?? 0))
    .sort((a, b) => a.cost - b.cost);
  const best = affordable[0];
  if (!best) return false;
  best.buy();
  now += best.seconds * second;
  const what = `${best.what}, ${best.costType}`;
  spent[what] = (spent[what] ?? 0) + best.cost;
  return true;
}

/** Opens what can be opened, as the announcements have the player do. */
function unlock() {
  const { running } = act(({ player }) => systemUnlock(player));
  for (const { system, canUnlock } of running) if (canUnlock) ask("/system-unlock/unlock", { system });
}

/** With the highest bet that energy is there for, as long as it brings a few rolls. */
function roll(): boolean {
  unlock();
  const { energy = 0 } = ask("/player/sync-energy", {});
  // With 12 energy a bet of 3 would need 15, so 2 is taken, which needs 10. When no bet leaves
  // enough rolls, it falls back to 1, and the last energy is still used up.
  const bet = [3, 2, 1].find((one) => isAllowed(player(), one) && energy >= one * fewRolls) ?? 1;
  if (energy < bet) return false;
  const { rewards } = ask("/dice/roll", { moves: String(player().board.moves), bet: String(bet) });
  for (const [key, count] of Object.entries(rewards ?? {})) earned[key] = (earned[key] ?? 0) + count;
  rolls += bet;
  now += takes.roll * second;
  return true;
}

/** Collects, then buys and rolls until nothing more can be done. */
function play() {
  ask("/island/show", { islandId: String(player().town.islandId) });
  const { gold } = player().town.away;
  if (gold >= 1) ask("/player/got-offline-reward", { rewardType: "0" });
  ask("/island/got-all-build-gold", {});
  // After every success the chain starts over with getOn, so opening goes before buying, and dice
  // are rolled only when nothing is affordable. The visit ends when all three return false in
  // turn.
  while (getOn() || buyCheapest() || roll());
}

for (let day = 0; day < days; day++) {
  for (const coming of comings) {
    // The clock never goes back: if the first visit lasts two hours, the second begins then and
    // not at 1.5 hours.
    now = Math.max(now, start + (day * 24 + coming) * hour);
    play();
    if (day === 0) report("leaves");
  }
  report(`END OF DAY ${day + 1}`);
}
console.log("Spent on", spent);
console.log("Earned on the board", earned);
console.log("Prestige won on the first island:", prestigeOf(player().town.islands[0]!));
