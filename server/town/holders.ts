import { holderProgress } from "../battle/fight/tables.ts";
import { wildTeam } from "../battle/fight/teams.ts";
import type { Island } from "./state.ts";

/** The pets that hold an island's next shop. */
export const holdersOf = ({ id, shops }: Island) => wildTeam(id + shops.length, holderProgress(id, shops.length));
