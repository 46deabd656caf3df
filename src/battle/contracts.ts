import type { Pushes, Reply } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetSmashRankView: Reply<"/pet-fight/rank">;
    PetSmashHistoryView: Reply<"/pet-fight/show-history">;
  }
  interface Events {
    PetSmashShowTaskTip: Pushes["petFight:bpTask"];
  }
  interface Services {
    /** Fetches the peak tournament and opens it. Neither callback is called when that fails. */
    enterPetPeak(opened?: () => void, closed?: () => void): void;
  }
}
