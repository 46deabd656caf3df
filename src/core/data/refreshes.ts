/*
 * Brings the player's record up to date from the fields that replies carry, and tells the screen
 * what to draw again. A field that passes `isNews` is stored by `copy` or handed to the features
 * that take it, and its events follow, so that listeners find the new value. Each field is judged
 * alone by the orders kept in `freshness.ts`: one reply may be stale in its gold and the newest in
 * its title. `notify` leaves it to the caller whether the event that it guards is sent.
 */
import type { PlainEvent } from "../declared.ts";
import { EventCenter } from "../EventCenter.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { platform } from "../platform.ts";
import { handOver } from "../plugins.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { FeatureType } from "../tables/FeatureType.ts";
import { holdingEvents, holdingNames } from "../tables/holdings.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { copyObject } from "../utils/StaticFunc.ts";
import { accept, valueToStore } from "./freshness.ts";
import { getSystemData, isUnlockFeature } from "./queries.ts";
import type { CoinsReply, EnergyReply, LoginSelectionInfo, PlayerRecord, SpeedReply, UnlockReply } from "./wire.ts";

/*
 * Each of these copies some fields of a reply into the record and dispatches their events. `takeTotals` calls all that
 * concern totals. None overwrites what a later reply has set.
 */

type Reply<T> = T | null | undefined;

/** Whether a reply carries a field (0 counts, null does not) that no later reply has set. */
function isNews(reply: Reply<object>, field: string): boolean {
  // The null check comes first: `accept` notes the reply's order, and noting it for an absent
  // field would shut out an older reply that does carry it. Since a pass is recorded, the caller
  // has to use the value.
  return !!reply && (Reflect.get(reply, field) ?? null) !== null && accept(reply, field);
}

/** Copies the fields that pass `isNews`. Returns whether there were any. */
export function copy<K extends keyof PlayerRecord>(reply: Reply<Partial<Record<K, unknown>>>, ...fields: K[]): boolean {
  if (!reply) return false;
  const news = fields.filter((field) => isNews(reply, field));
  // With 100 gold from the server and 30 spent but not yet told (`unsent.gold` is -30), 70 is
  // stored.
  for (const field of news) Object.assign(LoginData, { [field]: valueToStore(reply, field) });
  return news.length > 0;
}

const tell = (...events: PlainEvent[]) => {
  for (const event of events) EventCenter.dispatchEvent(event);
};

export function refreshCoinsData(reply: Reply<CoinsReply>, notify = false) {
  if (!reply) return;
  copy(reply, "title");
  for (const name of holdingNames) {
    const event = holdingEvents[name];
    // `copy` stands first, so a holding without an event is stored too.
    if (copy(reply, name) && event) tell(event);
  }
  copy(reply, "petTag");
  if (copy(reply, "petProp")) tell(EventConst.RefreshPetProp);
  if (reply.mergeEnergy && isNews(reply, "mergeEnergy")) {
    handOver(reply, ["mergeEnergy"]);
    tell(EventConst.RefreshCoins);
  }
  if (copy(reply, "petBoxKeys")) {
    EventCenter.dispatchEvent(EventConst.RefreshPetBoxCell, reply);
    tell(EventConst.RefreshPetNumTip, EventConst.RefreshPetInfoView);
  }
  if (isNews(reply, "adultList")) {
    handOver(reply, ["adultList"]);
    tell(EventConst.PetsRefreshManager, EventConst.RefreshPetInfoView);
  }
  if (notify) tell(EventConst.RefreshCoins);
}

export function refreshEnergy(reply: Reply<EnergyReply>, notify = false) {
  // `energy` decides for all three. It is judged again inside `copy` and passes, because an equal
  // order is not older.
  if (isNews(reply, "energy")) copy(reply, "energy", "energyRemainSecond", "maxEnergy");
  if (notify) tell(EventConst.RefreshEnergy);
}

export function refreshSpeed(reply: Reply<SpeedReply>, notify = false) {
  if ((reply?.speed ?? 0) > 0) {
    copy(reply, "speed");
    if (notify) tell(EventConst.RefreshSpeed);
  }
  copy(reply, "videoNew");
}

export function refreshWantedCard(reply: Reply<Partial<Pick<PlayerRecord, "wantedCard">>>) {
  if ((reply?.wantedCard ?? 0) > 0) copy(reply, "wantedCard");
}

export function refreshDGoldCard(reply: Reply<Partial<Pick<PlayerRecord, "doubleGoldCard">>>, notify = false) {
  if (copy(reply, "doubleGoldCard") && notify) tell(EventConst.RefreshDGoldCard);
}

export function refreshPetTicket(reply: Reply<{ petTicket?: number }>) {
  // The type is tested first, since `isNews` would note the order of a value that is then not
  // used.
  if (typeof reply?.petTicket !== "number" || !isNews(reply, "petTicket")) return;
  handOver(reply, ["petTicket"]);
  tell(EventConst.RefreshPetTicket);
}

/** Replaces the paid record with the reply's `paid`, or else merges in those of the reply's fields that it has. */
export function refreshPaidData(reply: Reply<Partial<Pick<PlayerRecord, "paid">>>) {
  if (!reply?.paid) copyObject(LoginData.paid, reply);
  else if (copy(reply, "paid")) handOver(reply, ["paid"]);
}

export function refreshSelection(reply: Reply<Partial<LoginSelectionInfo>>, notify = false) {
  if (!reply) return;
  const { selection } = LoginData;
  // `??` keeps the old value only for null or undefined, so a 0 does replace it: `endRemain` can
  // go from 30 to 0.
  selection.status = reply.status ?? selection.status;
  selection.canBeginRemain = reply.canBeginRemain ?? selection.canBeginRemain;
  selection.hideRemain = reply.hideRemain ?? selection.hideRemain;
  selection.endRemain = reply.endRemain ?? selection.endRemain;
  if (notify) tell(EventConst.RefreshSelection);
}

const comparison = FeatureType.Comparison;

export function refreshPrestige(reply: Reply<Partial<Pick<PlayerRecord, "prestige">>>, notify = false) {
  const prestige = reply?.prestige ?? 0;
  // A stale or zero prestige ends here, so it neither logs a milestone nor asks for the contest.
  if (prestige <= 0 || !copy(reply, "prestige")) return;
  if ([100, 200, 500].includes(prestige)) platform.logEvent(`prestige${prestige}`, 1);
  if (notify) tell(EventConst.RefreshPrestige);

  const contest = LoginData.selectionNew;
  if (!contest || contest.unlockPrestige > prestige) return;
  // Until the feature is in the unlocked list, each reply that gets this far asks for the contest
  // again. The event goes out only after the answer has been copied.
  if (!isUnlockFeature(comparison)) {
    HttpServer._ins.getReq(ServerMsg.selection_new_show, {}, (shown) => {
      copy(shown, "selectionNewDot", "selectionNew");
      tell(EventConst.UnlockComparisonGate);
    });
    return;
  }
  const { status, startPrestige, nextShowPrestige } = contest;
  // With status 3 and a `startPrestige` of 300, a prestige of 250 tells nothing and 300 does.
  // Status 6 and 7 need no threshold.
  const hasNews =
    (status === 3 && startPrestige <= prestige) ||
    status === 6 ||
    status === 7 ||
    (status === 10 && nextShowPrestige <= prestige);
  if (hasNews) tell(EventConst.RefreshComparisonGate);
}

export function refreshSystemUnlock(reply: Reply<UnlockReply>, notify = false) {
  copy(reply, "exploreActivity");
  const next = reply?.systemUnlock;
  if (!next || !isNews(reply, "systemUnlock")) return;
  // Only the client adds this contest to the lists, so the server's lists lack it.
  if (getSystemData(comparison)) {
    next.running.push({
      system: comparison,
      des: "",
      desParams: [],
      canUnlock: 1,
      current: 1,
      name: "ui_selectionNew1",
    });
  }
  if (isUnlockFeature(comparison)) next.unlocked.push(comparison);
  // Assigned last, because `getSystemData` and `isUnlockFeature` above read the old lists to see
  // whether the contest was in them.
  LoginData.systemUnlock = next;
  if (notify) tell(EventConst.RefreshUnlockFeatureItem);
}
