import type { VipTrial } from "#core/data/wire.ts";
import type { Reply } from "#core/net/wire.ts";
import type { RewardReply } from "#core/view/petRewards.ts";

declare module "#core/feature.ts" {
  interface Services {
    showPetGiftAlert(): void;
  }
  interface Views {
    PaidPrivilegeView: { data: Reply<"/pay-have-fun/show">; layerId: string | number };
    PaidVIPExperienceView: VipTrial & { isCloseAd?: boolean };
    PaidSuperJackpotView: object;
    PaidPiggyBankView: object;
    PaidPetTrainingView: object;
  }
  interface Events {
    RefreshPaidFundPetData: RewardReply;
  }
}
