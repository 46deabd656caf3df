import { randomBytes } from "node:crypto";
import type { Handlers } from "./endpoint.ts";
import { Refusal } from "./endpoint.ts";
import type { GameServer } from "./server.ts";
import type { PlayerState } from "./state.ts";

/** A test account is any name of letters and digits; its player is made at the first sign-in. */
export function signIn(server: GameServer, params: Record<string, string>): PlayerState {
  const { user_id = "" } = params;
  if (!/^\d{1,9}$/.test(user_id)) throw new Refusal("账号无效");
  const uid = Number(user_id);
  return server.players.get(uid) ?? server.players.create(uid, `${uid}-${randomBytes(16).toString("hex")}`, "镇长");
}

export const accountHandlers: Handlers = {
  "/basic/login": ({ player: { uid, token, name } }) => ({ uid, token, name, gold: 1000, loginDot: [] }),
};
