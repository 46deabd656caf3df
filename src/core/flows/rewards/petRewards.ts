import { refreshPaidData, refreshPrestige } from "../../data/refreshes.ts";
import { takeTotals } from "../../data/totals.ts";
import type { CoinsReply, EnergyReply, PlayerRecord, Rewards, RewardsListEntry } from "../../data/wire.ts";
import { EventCenter } from "../../EventCenter.ts";
import { services } from "../../plugins.ts";
import { LoginData } from "../../state/LoginData.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { openView } from "../../view/openView.ts";

/** A pet that came out of a box or a draw. */
export interface RolledPetEntry {
  /** The new pet. */
  addAdult: object;
  /** The pet's values, its score last: as first shown, and as finally revealed. */
  firstProp: number[];
  secondProp: number[];
  /** The pet that had to leave a full roster. */
  delAdult: object | null;
  rewards: Rewards;
  /** The reward key of what the pet was in. */
  rewardType?: string;
}

/** A new pet as its reveal shows it: the fields of `addAdult`, and how it came. */
export interface RevealedPet extends Partial<Omit<RolledPetEntry, "addAdult" | "rewardType">> {
  prestige?: number;
  /** The player has skipped the box, which skips the pet's entrance too. */
  jumpAni?: boolean;
}

/** What any reply may grant. */
export interface RewardReply extends CoinsReply, EnergyReply {
  rewards?: Rewards;
  rewardsList?: RewardsListEntry[];
  rollPets?: RolledPetEntry[];
  addPetScoreRank?: number;
  addPetScore?: number;
  prestige?: number;
  paid?: PlayerRecord["paid"];
}

declare module "../../feature.ts" {
  interface Services {
    /** Merges a reply into the pet model. */
    refreshPetData(reply: RewardReply): void;
    /** Presents a new pet, and resolves when the player has seen all that it led to. */
    presentPet(pet: RevealedPet): Promise<void>;
  }
}

/** Resolves when the pets of all earlier replies have been revealed. */
let earlier: Promise<unknown> = Promise.resolve();

/** Takes the new pets into the record, and reveals them one after another. */
export function revealPets(reply: RewardReply, boxType?: string): Promise<void> {
  refreshPaidData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshPaidRedPoint);
  // The reveal takes the prestige, when its star flies.
  takeTotals(reply, { quiet: true, holdPrestige: true });
  services.refreshPetData?.(reply);
  if (reply.rollPets?.length) EventCenter.dispatchEvent(EventConst.RefreshPets);
  const revealed = earlier.then(() => revealAll(reply, boxType));
  earlier = revealed.catch(() => {});
  return revealed;
}

async function revealAll(reply: RewardReply, boxType?: string) {
  const { rollPets = [], addPetScore = 0, addPetScoreRank = 0 } = reply;
  for (const entry of rollPets) await reveal(entry, reply.prestige, boxType || entry.rewardType);
  refreshPrestige(reply, true);
  EventCenter.dispatchEvent(EventConst.RefreshPaidFundPetData, reply);
  if (!rollPets.length) return;
  Object.assign(LoginData, { addPetScore, addPetScoreRank });
  services.showPetScoreUpTitle?.();
}

/** Lets a pet come out of its box, if it was in one. */
async function reveal({ addAdult, rewardType: _, ...entry }: RolledPetEntry, prestige?: number, box?: string) {
  const pet: RevealedPet = { ...addAdult, ...entry, prestige };
  if (box) {
    const type = getRewardObj(box).animation || "comIcon_petBox3";
    await openView(ViewType.SpinePetBox, { type, data: pet }).closed;
  }
  await services.presentPet?.(pet);
}
