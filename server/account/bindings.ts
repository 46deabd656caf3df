import { createHash } from "node:crypto";
import { Refusal } from "../core/refusal.ts";
import type { Scene } from "../core/turn.ts";
import type { Visit } from "../core/visit.ts";

declare module "../core/state.ts" {
  interface Collections {
    /** The player whom an outside account is tied to, by a hash of that account. */
    binding: { uid: number };
  }
}

export interface OutsideAccount {
  way: "apple" | "facebook" | "visitor";
  id: string;
}

/** A test account is any short number. */
export const isTestAccount = (id: string) => /^[1-9]\d{0,5}$/.test(id);

/**
 * The account that a token was issued for; null for a bad token, or one that is not of `claimedId`. A live server would
 * ask the provider here. The stand-in shell's token is the number of its test account.
 */
export function verifyToken(way: OutsideAccount["way"], token = "", claimedId = token): OutsideAccount | null {
  return isTestAccount(token) && token === claimedId ? { way, id: token } : null;
}

const keyOf = ({ way, id }: OutsideAccount) => createHash("sha256").update(`${way}:${id}`).digest("hex");

export const boundPlayer = (scene: Scene, account: OutsideAccount) => scene.records("binding").get(keyOf(account))?.uid;

/** Refuses an account that leads to another player. */
export function bind(visit: Visit, account: OutsideAccount | null) {
  if (!account) throw new Refusal("ui_set26");
  const { uid } = visit.player;
  if ((boundPlayer(visit, account) ?? uid) !== uid) throw new Refusal("ui_set27");
  visit.records("binding").set(keyOf(account), { uid });
  if (account.way === "apple") visit.player.account.hasApple = true;
}

export function unbindAll(visit: Visit) {
  const bindings = visit.records("binding");
  for (const key of [...bindings.keys()]) if (bindings.get(key)?.uid === visit.player.uid) bindings.delete(key);
}
