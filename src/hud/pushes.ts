import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";

export const pushes: Feature["pushes"] = {
  "avatarFrame:dot": () => DataProxy.light(LoginData, "avatarFrameDot"),
  "msg:dot": () => DataProxy.light(LoginData, "msgDot"),
  "notice:dot": () => DataProxy.light(LoginData, "noticeDot"),
  "shop:mailDot": () => DataProxy.light(LoginData, "mailDot"),
  systemUnlock: (feature) => EventCenter.dispatchEvent(EventConst.RefreshUnlockFeature, feature),
};
