import { printSimulation, printTrades } from "./report.ts";
import { simulate } from "./simulate.ts";

/* `npm run simulate -- 14 7` prints how a free player gets on in 14 days, with the seed 7. */

const [days = 30, seed = 1] = process.argv.slice(2).map(Number);

printSimulation(simulate(days, seed));
printTrades();
