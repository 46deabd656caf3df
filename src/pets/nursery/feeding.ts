import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { send } from "#core/flows/send.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { getPetChildDataByIdx, pet, takePets } from "../model/PetsProxy.ts";
import type { PetRevealData } from "../reveal/wire.ts";
import type { PetChildData } from "../wire.ts";
import type { PetsCultivatingView } from "./PetsCultivatingView.tsx";
import type { FeedReply } from "./wire.ts";

/** A child as the raising view gets it. */
export interface RaisedChild
  extends PetChildData,
    Pick<PetRevealData, "delAdult" | "rewards" | "prestige" | "isStartBusiness"> {
  /** A step was just fed, which the stage bar shows by moving. */
  isAct?: boolean;
  /** A fresh result of a pairing: it is not fed here, and its pedigree bonus is shown. */
  isPairGot?: boolean;
}

export type FeedPath = typeof ServerMsg.pet_feed | typeof ServerMsg.pet_feed_all;

const raisingView = () =>
  UIView._ins.isShow(ViewType.PetsCultivatingView)
    ? UIView._ins.getViewComponent<PetsCultivatingView>(ViewType.PetsCultivatingView)
    : null;

/** Feeds a child, unless another one is just being fed, and returns it for `showRaised`. */
export async function feed(path: FeedPath, child: PetChildData): Promise<RaisedChild | null> {
  if (pet.IsClickFeedPet) return null;
  pet.IsClickFeedPet = true;
  endFinger();
  try {
    // The reveal takes the prestige, when its star flies.
    const price = path === ServerMsg.pet_feed ? child.costNum : child.allFood;
    return takeFeed(child, await send(path, { petId: child.id, price }, { holdPrestige: true }));
  } catch (error) {
    onRefused(child);
    throw error;
  } finally {
    pet.IsClickFeedPet = false;
  }
}

function takeFeed(child: PetChildData, reply: FeedReply): RaisedChild {
  const before = deepClone(getPetChildDataByIdx(child.idx) ?? child);
  const marks = { isAct: true, isStartBusiness: !pet.Data.petBusiness && Boolean(reply.petBusiness) };
  takePets(reply);
  EventCenter.dispatchEvent(EventConst.RefreshPetOfId, undefined);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  EventCenter.dispatchEvent(EventConst.PetsRefreshManager);
  const { addAdult, delAdult, rewards, prestige } = reply;
  if (!addAdult) {
    DataProxy.refreshPrestige(reply, true);
    return { ...before, ...deepClone(getPetChildDataByIdx(child.idx) ?? before), ...marks };
  }
  const [, total] = before.stage;
  return { ...before, ...marks, stage: [total, total], delAdult, rewards, prestige };
}

function onRefused({ costType, costNum }: PetChildData) {
  raisingView()?.refreshTipNodeBtn();
  if (DataProxy.getCoinsCnt(costType) < costNum) showGetResourceView(GetResourceViewType.PetFood, 200);
}

/** Hands a fed child to the raising view, which opens if need be. */
export function showRaised(fed: RaisedChild) {
  EventCenter.dispatchEvent(EventConst.RefreshPets);
  const view = raisingView();
  if (!view) return openView(ViewType.PetsCultivatingView, fed);
  view.data = fed;
  view.refreshView();
}
