import { LoginData } from "#core/state/LoginData.ts";
import { isWX } from "#core/utils/channel.ts";
import { platform } from "#platform/platform.ts";
import { goldWashState } from "./GuildGoldWashCtl.ts";

/** While the battle rests, offers the host's reminder of its next opening. */
export function offerReminder() {
  if (isWX() && goldWashState().washGrade.status !== 1 && !LoginData.wxSubscribe.guildGoldWashBegin)
    platform.api.requestSubscribeMessage?.("guildGoldWashBegin");
}
