import { secondsLeft } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { IdleStore, SelectRoad } from "./wire.ts";

export const roadImages = "image/comPet/petNew/";

/** Past the end of the road it stays at the last stage. */
export const stageTitle = ({ bigLvlTitle, bigLvl, nextFightLvl, lvlCnt }: SelectRoad) =>
  `${bigLvlTitle}:${bigLvl}-${Math.min(nextFightLvl, lvlCnt)}`;

export function takeRoad({ selectRoad }: { selectRoad?: SelectRoad }) {
  if (!selectRoad) return;
  LoginData.selectRoad = selectRoad;
  EventCenter.dispatchEvent(EventConst.RefreshSelectHungUp);
}

export function takeIdleStore(store: IdleStore) {
  if (LoginData.selectRoad) LoginData.selectRoad.hungUp = store;
  EventCenter.dispatchEvent(EventConst.RefreshSelectHungUp);
}

/** What the idle store holds now, counted from the arrival of its record. */
export function idleNow(store: IdleStore) {
  const [gathered, cap] = store.seconds;
  const seconds = cap - secondsLeft(cap - gathered, store);
  return { seconds, food: (seconds / 60) * store.speed, share: cap ? seconds / cap : 1 };
}
