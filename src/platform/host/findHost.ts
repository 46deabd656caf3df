import type { AppShell } from "./AppShell.ts";
import type { QQHost, TTHost, WXHost } from "./MiniGameHost.ts";

/** Typed as all hosts at once; each channel calls only its own host's functions. */
export type AnyMiniGameHost = WXHost & TTHost & QQHost;

declare global {
  var miniGameHost: AnyMiniGameHost | undefined;
  var appShell: AppShell | undefined;
}

const standIns = () => {
  // Stand-ins show their own dialogs, so a release must never use them.
  if (!import.meta.env.DEV && import.meta.env.VITE_STAND_IN !== "true")
    throw new Error("The host that this build is made for is not there. VITE_STAND_IN=true builds it with a stand-in.");
  return import("./standIn/developer.ts");
};

export const findMiniGameHost = async () => globalThis.miniGameHost ?? (await standIns()).openMiniGame();
export const findAppShell = async () => globalThis.appShell ?? (await standIns()).openShell();
