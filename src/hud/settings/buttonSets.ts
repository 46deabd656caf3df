import { Global } from "#core/state/Global.ts";
import { isMiniGame, isTT, isTW } from "#core/utils/channel.ts";
import { shell } from "#platform/native/shell.ts";
import { hasCommunity } from "./community.ts";

export type SettingButton = "musicBtn" | "giftBtn" | "languageBtn" | "joinQQBtn" | "customBtn" | "eAccountBtn2";

interface ButtonSet {
  /** The grid's rows; beside null a button takes the whole row, and one alone in its row is centred. */
  grid: (readonly (SettingButton | null)[])[];
  /** Name and head come from the social account and cannot be edited. */
  isSocial?: boolean;
  canDelete?: boolean;
}

/** The buttons that the settings offer on this channel. */
export function buttonSet(): ButtonSet {
  const isIos = shell?.system === "iOS";
  if (isTT()) return { grid: [["musicBtn", "giftBtn"], ["customBtn"]] };
  if (isMiniGame()) return { grid: [["musicBtn", "giftBtn"]] };
  if (isTW()) {
    const first = ["musicBtn", hasCommunity() ? "joinQQBtn" : null] as const;
    if (!isIos) return { grid: [first, ["giftBtn", "languageBtn"]] };
    if (Global.isAudit) return { grid: [first, ["eAccountBtn2", "languageBtn"]], canDelete: true };
    return { grid: [first, ["giftBtn", "languageBtn"], ["eAccountBtn2", null]], canDelete: true };
  }
  if (Global.channel.includes("baidu")) return { grid: [["musicBtn", "languageBtn"]], isSocial: true };
  if (Global.channel === "zr") {
    return isIos && Global.isAudit
      ? { grid: [["musicBtn", null]], canDelete: true }
      : { grid: [["musicBtn", "giftBtn"]] };
  }
  return {
    grid: [
      ["musicBtn", "giftBtn"],
      ["languageBtn", null],
    ],
  };
}
