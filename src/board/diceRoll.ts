import { landings } from "./landings.ts";
import { DiceRoll } from "./model/DiceRoll.ts";

export const diceRoll = new DiceRoll(landings);
