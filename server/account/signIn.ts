import type { Game } from "../core/game.ts";
import { Refusal } from "../core/refusal.ts";
import type { Turn } from "../core/turn.ts";
import { bind, boundPlayer, isTestAccount, type OutsideAccount, verifyToken } from "./bindings.ts";

type Form = Record<string, string | undefined>;

/** Guests send no identity, so they all share this account. */
const guestAccount = "1000";

/** Returns the uid of the player whom a sign-in form names. A test account's player is created at the first sign-in. */
export function signIn(game: Game, form: Form): number {
  const { fbToken, fbUserId, idToken, user, isIos, guest } = form;
  if (fbUserId) return signInWith(game, verifyToken("facebook", fbToken, fbUserId));
  if (idToken && isIos === "1") return signInWith(game, verifyToken("apple", idToken, user));
  if (guest === "1" && isVisitorId(user)) return signInWith(game, { way: "visitor", id: user });
  // The stand-ins for hosts and native shells send the number in the field that identifies a player there.
  const named = form.user_id || form.code || form.openid || form.uid || form.deviceID || user || idToken;
  const id = named || (form.user_id === "" ? guestAccount : "");
  if (!isTestAccount(id)) throw new Refusal("ui_set19");
  game.admit(Number(id));
  return Number(id);
}

/** An overseas device makes up an id for its visitor: the time in milliseconds, and twelve random characters. */
const isVisitorId = (id = ""): id is string => /^\d{13}[a-zA-Z0-9]{12}$/.test(id);

/**
 * Visitors get uids above those of the test accounts, and below the townspeople's. None is given twice: the world may
 * still owe a deleted player something.
 */
const freeUid = (turn: Turn) =>
  (turn.world.lastVisitor.uid = 1 + Math.max(999_999, turn.world.lastVisitor.uid, ...turn.playerUids()));

/** The first sign-in binds the account, so that nobody can later bind it to another town. */
function signInWith(game: Game, account: OutsideAccount | null): number {
  if (!account) throw new Refusal("ui_set19");
  const uid = game.turn(
    (turn) => boundPlayer(turn, account) ?? (account.way === "visitor" ? freeUid(turn) : Number(account.id)),
  );
  game.admit(uid);
  game.visit(uid, (visit) => bind(visit, account));
  return uid;
}
