import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { host } from "#engine";

declare module "#core/feature.ts" {
  interface Services {
    /** Clears the guides' progress on this device. */
    resetGuideLocalData(): void;
  }
}

/** The device stores the guide progress of its last player; it is cleared for another player or a new account. */
export function resetGuide() {
  const last = Number.parseInt(host.storage.getItem("LocalUserId") ?? "", 10) || 0;
  if (last !== LoginData.uid || LoginData.isNew) services.resetGuideLocalData?.();
  host.storage.setItem("LocalUserId", String(LoginData.uid));
}
