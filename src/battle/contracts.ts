import type { Pushes, Reply } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetSmashView: Reply<"/pet-fight/show">;
    PetSmashBattleView: {
      history: object[];
      my: object;
      enemy: object;
      enemyPlayer: object;
      success: boolean;
      isRecord: boolean;
      isJumpPvpAni: boolean;
      isHideReward: boolean;
    };
  }
  interface Events {
    PetSmashShowTaskTip: Pushes["petFight:bpTask"];
  }
}

declare module "#core/feature.ts" {
  interface Services {
    /** Fetches the pet peak contest and opens it. */
    enterPetPeak(): void;
  }
}
