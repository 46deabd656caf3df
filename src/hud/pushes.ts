/*
 * Maps pushes from the server to their effects: the dot pushes each pass the name of one LoginData
 * field to DataProxy.light, while systemUnlock is handed on as an event.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";

export const pushes: Feature["pushes"] = {
  "avatarFrame:dot": () => DataProxy.light(LoginData, "avatarFrameDot"),
  "msg:dot": () => DataProxy.light(LoginData, "msgDot"),
  "notice:dot": () => DataProxy.light(LoginData, "noticeDot"),
  "shop:mailDot": () => DataProxy.light(LoginData, "mailDot"),
  // The payload goes on unparsed; Announcer cuts it at the first underscore, so "pet_ui_unlock33"
  // gives "pet".
  systemUnlock: (feature) => EventCenter.dispatchEvent(EventConst.RefreshUnlockFeature, feature),
};
