import { host } from "#engine";
import { platform } from "../platform.ts";
import { Global } from "../state/Global.ts";
import { isMiniGame, isTW } from "./channel.ts";

/** The language to start in: the player's choice, or the channel's default. */
export function getLanguage(): string {
  if (isMiniGame()) return "zh";
  const chosen = host.storage.getItem("language");
  if (!Global.channel.includes("baidu")) return chosen || (isTW() ? "tc" : "zh");
  const named = chosen || platform.getLanguage();
  return ["en", "zh", "ms", "pt", "tc"].find((code) => named.includes(code)) ?? "en";
}

/** A launch option; empty if absent. It comes from a link, so never trust it. */
export const getOption = (name: string) => (Global.loginParams ?? platform.launchOptions())[name] ?? "";

/** -1 when the first version is older, 1 when it is newer. Missing parts count as 0. */
export function compareVersion(one: string, other: string): -1 | 0 | 1 {
  const [left, right] = [one, other].map((version) => version.split(".").map((part) => Number.parseInt(part, 10) || 0));
  for (let place = 0; place < Math.max(left!.length, right!.length); place++) {
    const difference = (left![place] ?? 0) - (right![place] ?? 0);
    if (difference) return difference < 0 ? -1 : 1;
  }
  return 0;
}
