import { printSimulation, printTrades } from "./report.ts";
import { simulate } from "./simulate.ts";

/* `npm run simulate -- 14 7 30` prints how a player gets on in 14 days, with the seed 7, who pays 30 yuan a day. */

const [days = 30, seed = 1, budget = 0] = process.argv.slice(2).map(Number);

printSimulation(simulate(days, seed, { budget }));
printTrades();
