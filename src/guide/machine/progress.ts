import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { allGuides, type GuideEventType, guideKey, guideStepCounts } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { host } from "#engine";

const localKey = (guide: GuideEventType) => `LocalGuideData_${guideKey(guide)}`;

export const getGuideDataStepCnt = (guide: GuideEventType) => guideStepCounts[guide] ?? 0;

/** The index of a guide's next step. When the device is ahead of the server, a save was lost and is sent again. */
export function getGuideStep(guide: GuideEventType): number {
  const local = Number.parseInt(host.storage.getItem(localKey(guide)) ?? "", 10) || 0;
  const server = LoginData.clientData[guideKey(guide)] ?? 0;
  if (local > server) saveGuideData(guide, local);
  return Math.max(local, server);
}

export function setGuideStep(guide: GuideEventType, step: number) {
  if (guide in guideStepCounts) saveGuideData(guide, step);
}

/** Whether a step is over or, without a step, the whole guide. */
export function isGuideEnd(guide: GuideEventType, step?: number): boolean {
  const count = getGuideDataStepCnt(guide);
  if (step === undefined) return getGuideStep(guide) >= count;
  return step >= count || step < getGuideStep(guide);
}

export function resetGuideLocalData() {
  for (const guide of allGuides) host.storage.setItem(localKey(guide), "0");
}

function saveGuideData(guide: GuideEventType, val: number) {
  const key = guideKey(guide);
  // Written even when the server agrees, or a rewind would lose against the device's larger value.
  host.storage.setItem(localKey(guide), String(val));
  if ((LoginData.clientData[key] ?? 0) === val) return;
  LoginData.clientData[key] = val;
  HttpServer._ins.postReq(ServerMsg.player_set_client_data, { key, val });
}
