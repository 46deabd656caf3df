/*
 * Extends the core's interfaces by declaration merging, so it affects type checking and adds
 * nothing at run time.
 */
import type { RewardReply } from "#core/view/petRewards.ts";

declare module "#core/feature.ts" {
  interface Services {
    showPetGiftAlert(): void;
    showPetRollerAlert(): void;
  }
  interface Views {
    PaidPiggyBankView: object;
    PaidPetTrainingView: object;
  }
  interface Events {
    RefreshPaidFundPetData: RewardReply;
  }
}
