import { holderProgress } from "../battle/tables/battle.ts";
import { wildTeam } from "../battle/teams.ts";
import type { Island } from "./state.ts";

/** The pets that hold an island's next shop. */
export const holdersOf = ({ id, shops }: Island) => wildTeam(id + shops.length, holderProgress(id, shops.length));
