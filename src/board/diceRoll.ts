/*
 * Creates the one DiceRoll instance that importers of this module share.
 */
import { DiceRoll } from "./model/DiceRoll.ts";

export const diceRoll = new DiceRoll();
