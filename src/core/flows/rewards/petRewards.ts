import { clock } from "#engine";
import { refreshPaidData, refreshPrestige } from "../../data/refreshes.ts";
import { takeTotals } from "../../data/totals.ts";
import type { CoinsReply, EnergyReply, PlayerRecord, Rewards, RewardsListEntry } from "../../data/wire.ts";
import { EventCenter } from "../../EventCenter.ts";
import type { Views } from "../../feature.ts";
import { services } from "../../plugins.ts";
import { Global } from "../../state/Global.ts";
import { LoginData } from "../../state/LoginData.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { LayerType } from "../../view/layers.ts";
import { UIView } from "../../view/UIView.tsx";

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
export type RevealedPet = Omit<RolledPetEntry, "addAdult" | "rewardType"> & { prestige?: number; jumpAni?: boolean };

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
  }
}

interface Chain {
  reply: RewardReply;
  pets: RolledPetEntry[];
  boxType?: string;
  /** Shows what came besides the pets. */
  end: () => void;
}

/** The reply whose pets are being revealed, and those that wait for it. */
const chains: Chain[] = [];

const revealViews = [ViewType.SpinePetBox, ViewType.PetsCultivatingFinishView, ViewType.PetsSellView];
/** Longer than any gap between two views of a reveal. */
const longestGapSeconds = 6;
let watch: number | undefined;

/** Takes the new pets into the record and reveals them one after another. */
export function revealPets(reply: RewardReply, end: () => void, boxType?: string) {
  refreshPaidData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshPaidRedPoint);
  // The reveal takes the prestige, when its star flies.
  takeTotals(reply, { quiet: true, holdPrestige: true });
  services.refreshPetData?.(reply);
  if (reply.rollPets?.length) EventCenter.dispatchEvent(EventConst.RefreshPets);
  chains.push({ reply, pets: [...(reply.rollPets ?? [])], boxType, end });
  if (chains.length > 1) return;
  EventCenter.onEvent(EventConst.PetsNextGotPetReward, gotPetReward, chains);
  gotPetReward();
}

/** Reveals the next pet, or ends the chain after the last. */
function gotPetReward() {
  const chain = chains[0];
  if (!chain) return;
  watchForStall();
  const { reply, pets } = chain;
  const entry = pets.shift();
  if (entry) {
    LoginData.addPetScoreRank = reply.addPetScoreRank ?? 0;
    LoginData.addPetScore = reply.addPetScore ?? 0;
    reveal(entry, chain);
    return;
  }
  chains.shift();
  if (!chains.length) clock.cancel(watch);
  refreshPrestige(reply, true);
  EventCenter.dispatchEvent(EventConst.RefreshPaidFundPetData, reply);
  chain.end();
  if (chains.length) gotPetReward();
  else EventCenter.offEvent(EventConst.PetsNextGotPetReward, gotPetReward, chains);
}

/** Goes on when a reveal has ended without telling, which would otherwise hold up every later pet. */
function watchForStall() {
  let idleSeconds = 0;
  clock.cancel(watch);
  watch = clock.every(1000, () => {
    const isBusy = UIView._ins.isShowList(revealViews) || Global.rewardCallList.length > 0;
    idleSeconds = isBusy ? 0 : idleSeconds + 1;
    if (idleSeconds >= longestGapSeconds) gotPetReward();
  });
}

function reveal({ addAdult, rewardType, ...entry }: RolledPetEntry, { reply, boxType }: Chain) {
  const pet = { ...addAdult, ...entry, prestige: reply.prestige };
  const show = () =>
    UIView._ins.showView(ViewType.PetsCultivatingFinishView, LayerType.uiLayer, {
      data: pet as Views["PetsCultivatingFinishView"],
      afterClosing: true,
      failCall: gotPetReward,
    });
  const box = boxType || rewardType;
  if (!box) {
    clock.after(100, show);
    return;
  }
  UIView._ins.showView(ViewType.SpinePetBox, LayerType.uiLayer, {
    data: { type: getRewardObj(box).animation || "comIcon_petBox3", data: pet },
    afterClosing: true,
    closeCall: show,
    failCall: show,
  });
}
