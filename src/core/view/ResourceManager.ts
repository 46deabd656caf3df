import { Stock } from "#engine";
import { isMiniGame } from "../utils/channel.ts";

/** Decides how long pictures, skeletons and sounds stay in memory after their last use. */
export const ResourceManager = {
  /** To be called at the end of the start-up: what is loaded by then stays for the whole run. */
  start() {
    // Mini-game hosts kill games that use much memory.
    Stock.start(isMiniGame() ? 20_000 : 600_000);
  },
};
