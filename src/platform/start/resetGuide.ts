import { LoginData } from "#core/data/LoginData.ts";
import { services } from "#core/plugins.ts";
import { host } from "#engine";

declare module "#core/feature.ts" {
  interface Services {
    /** Forgets how far the guides have come on this device. */
    resetGuideLocalData(): void;
  }
}

/** The device keeps the guides' progress of its last player: somebody else, or a new player, begins without it. */
export function resetGuide() {
  const last = Number.parseInt(host.storage.getItem("LocalUserId") ?? "", 10) || 0;
  if (last !== LoginData.uid || LoginData.isNew) services.resetGuideLocalData?.();
  host.storage.setItem("LocalUserId", String(LoginData.uid));
}
