/*
 * Prints a finished simulation and the comparison of trades as aligned text on the console. Both
 * exported functions hand raw cells to one table printer, which shortens numbers and fits the
 * columns. The simulation's part turns the mayor's running totals into daily averages, so it
 * belongs after the last simulated day.
 */
import { unplayed } from "./coverage.ts";
import { roundTrips } from "./loops.ts";
import { paybacksOn, upgradeKinds } from "./paybacks.ts";
import { dayAt, type Simulation } from "./simulate.ts";
import { trades, yieldsOf } from "./trades.ts";

/**
 * Three significant digits are kept: 1234 becomes "1.23K" and 150000 becomes "150K".
 */
const short = new Intl.NumberFormat("en", { notation: "compact", maximumSignificantDigits: 3 }).format;

function printTable(title: string, head: string[], rows: (string | number)[][]) {
  const lines = [head, ...rows].map((row) => row.map((cell) => (typeof cell === "number" ? short(cell) : cell)));
  // Columns are counted by `head`, so a row needs at least as many cells; a shorter one would
  // throw at `.length`. Cells are shortened before this, so the widths fit what is printed.
  const widths = head.map((_, column) => Math.max(...lines.map((line) => line[column]!.length)));
  console.log(`\n${title}`);
  for (const line of lines)
    console.log(
      line
        .map((cell, column) => cell.padEnd(widths[column]!))
        .join("  ")
        .trimEnd(),
    );
}

/** "120: dice 100, mail 20" */
function byPlace(amounts: Record<string, number> = {}) {
  // The largest amount comes first. A kind that was earned but never spent has no amounts on the
  // other side; the default then gives a total of 0 and no places.
  const places = Object.entries(amounts).sort(([, a], [, b]) => b - a);
  const total = places.reduce((sum, [, amount]) => sum + amount, 0);
  return `${short(total)}: ${places.map(([place, amount]) => `${place} ${short(amount)}`).join(", ")}`;
}

export function printSimulation({ mayor, days }: Simulation) {
  const { secondsIn } = mayor;
  const { earned, spent, worth } = mayor.ledger;
  const reached = [...mayor.reached];
  printTable(
    "Days",
    ["day", "minutes", "shop", "prestige", "gold/min", "gold/roll", "diamonds", "wood", "unlocked"],
    days.map(({ minutes, shop, bag, income, roll }, index) => [
      index + 1,
      minutes.map((one) => one.toFixed(0).padStart(2)).join(" "),
      shop,
      bag.prestige ?? 0,
      income,
      roll.gold,
      bag.diamond ?? 0,
      bag.wood ?? 0,
      reached.flatMap(([name, time]) => (dayAt(time) === index + 1 ? name : [])).join(", "),
    ]),
  );
  printTable(
    "Minutes of income for a new shop, and contests",
    ["day", "new shop", "league won", "latest contest"],
    days.map(({ toBuild, league, contest }, index) => [index + 1, toBuild, league, contest]),
  );
  // Headings come from `upgradeKinds` and cells from `paybacksOn`, so both must keep the same
  // order.
  printTable(
    "Hours in which upgrades pay themselves back",
    ["island", ...Object.values(upgradeKinds)],
    mayor.player.town.islands.map(({ id }) => [id, ...paybacksOn(id, mayor.purchases).map((hours) => hours ?? "-")]),
  );
  // Watching is counted in seconds: 5400 over three days make 30 minutes a day.
  console.log(`Besides, ${short(mayor.busy.watching / 60 / days.length)} minutes of videos a day.`);
  console.log(`At most ${mayor.mostAnnounced} announcements in a row. Paid ${mayor.player.payments.totalPaid} yuan.`);

  console.log("\nGoods");
  // Merging the keys lists a kind once, even if it was both earned and spent.
  for (const kind of Object.keys({ ...earned, ...spent }).sort())
    console.log(`${kind}\n  + ${byPlace(earned[kind])}\n  - ${byPlace(spent[kind])}`);

  const places = Object.keys({ ...secondsIn, ...worth }).map((place) => {
    // These are the two sums of one place and hide the ledger's tables of the same names. A place
    // that took time but moved no goods counts as 0.
    const { earned = 0, spent = 0 } = worth[place] ?? {};
    return { place, figures: [(secondsIn[place] ?? 0) / 60, earned, spent].map((total) => total / days.length) };
  });
  printTable(
    "Features: on an average day, with goods at their worth in diamonds",
    ["feature", "minutes", "earned", "spent"],
    places.sort((a, b) => b.figures[1]! - a.figures[1]!).map(({ place, figures }) => [place, ...figures]),
  );

  // Only paths whose flag is still false stay; the empty list drops the others.
  const refused = [...mayor.hasWorked].flatMap(([path, hasWorked]) => (hasWorked ? [] : path));
  if (refused.length) console.log(`\nAlways refused: ${refused.join(", ")}`);
  console.log(`\nFeatures never played: ${unplayed(mayor).join(", ") || "none"}`);
}

export function printTrades() {
  printTable(
    "Trades: what comes back for one diamond's worth, in a small and in a large town",
    ["trade", "how often", "small", "large"],
    trades.map((trade) => [trade.name, trade.isLimited ? "limited" : "at will", ...yieldsOf(trade)]),
  );
  printTable(
    "Round trips: the diamonds that come back for one, through all features with the clock stopped",
    ["bought", "back"],
    roundTrips(),
  );
}
