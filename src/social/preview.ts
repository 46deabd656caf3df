import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { PreviewLine } from "./wire.ts";

/** Shows a line of any chat on the main screen, which has room for the last two. */
export function preview(line: PreviewLine) {
  LoginData.worldChatMsg = [...LoginData.worldChatMsg, line].slice(-2);
  EventCenter.dispatchEvent(EventConst.RefreshChatGate, line);
}
