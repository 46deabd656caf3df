/*
 * Turns the address of a /dev/ request into one action on the running game and answers in plain
 * text. The end of the path picks an entry from a table of actions, while the query supplies the
 * player and the arguments. Everything arrives as strings, so an action that needs numbers
 * converts them itself. An action fails by throwing, and the reason then goes out with status 400.
 */
import type { ServerResponse } from "node:http";
import type { Pushes } from "#core/net/wire.ts";
import { minute } from "../core/clock.ts";
import type { Game } from "../core/game.ts";
import { createPlayer, isPlayerKind, playerKinds } from "../core/playerKinds.ts";
import { Refusal } from "../core/refusal.ts";
import { textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { guildOf, leaderOf } from "../guild/guilds.ts";
import { replaceLeader } from "../guild/membership.ts";
import { startConfig } from "../platform/tables/startConfig.ts";

const help = `Open one of these in the browser; "uid" is the player, 1001 when it is left out.

/dev/travel?days=1&hours=2&minutes=3    lets time pass
/dev/clock?time=2027-03-05T23:59        sets the clock ahead; it never goes back
/dev/give?uid=1001&gold=5000&horn=3     gives any reward
/dev/push?type=msg:dot&content=         sends a message to the client, JSON or text
/dev/duty?name=attack                   lets happen what else comes now and then
/dev/restart?uid=1001&as=veteran        begins anew, as "new", "settled" or "veteran"; reload the game then
/dev/config?iosProdVersion=2.8          what channels are told before the sign-in; nothing else holds then
`;

/**
 * Takes 1 to 15 digits, so the result stays below 2^53 and is exact. Signs, fractions and
 * exponents are refused: "-1", "0.5" and "1e3" all throw.
 */
function whole(text: string): number {
  if (/^\d{1,15}$/.test(text)) return Number(text);
  throw new Error(`"${text}" is no whole number.`);
}

/** Leaves nothing of the player with the others. Unlike a deletion, it hands over a guild that the player leads. */
function leaveWorld(visit: Visit) {
  const guild = guildOf(visit);
  const others = guild?.members.filter(({ uid }) => uid !== visit.player.uid) ?? [];
  // The handover works on the guild as it stands before any deleting hook has run.
  if (guild && leaderOf(guild).uid === visit.player.uid) replaceLeader(visit, guild, others);
  for (const { deleting } of visit.features) deleting?.(visit);
}

/** What a developer can do to a running game, by opening an address. */
const actions: Record<string, (game: Game, uid: number, query: Record<string, string>) => void> = {
  // The example in the help gives 1440 + 120 + 3 = 1563 minutes.
  travel: (game, _, { days = "0", hours = "0", minutes = "0" }) =>
    game.clock.step((whole(days) * 24 * 60 + whole(hours) * 60 + whole(minutes)) * minute),

  // A time without a zone is read as local time.
  clock: (game, _, { time = "" }) => game.clock.set(Date.parse(time)),

  give: (game, uid, rewards) =>
    game.visit(uid, (visit) => {
      // Every query parameter but uid is a reward, so gold=5000&horn=3 becomes { gold: 5000, horn:
      // 3 }. A bad count throws before anything is granted.
      grant(visit, Object.fromEntries(Object.entries(rewards).map(([key, count]) => [key, whole(count)])));
      // The only push that makes the client fetch its whole state again.
      visit.push("zeroTime", "");
    }),

  push: (game, uid, { type, content = "" }) => {
    if (!type) throw new Error("A message needs a type.");
    game.visit(uid, (visit) => visit.push(type as "msg:dot", content as Pushes["msg:dot"]));
  },

  duty: (game, uid, { name = "" }) => game.runDuty(uid, name),

  restart: (game, uid, { as = "new" }) => {
    // Checked before anything is removed, so a mistyped kind leaves the player as they were.
    if (!isPlayerKind(as)) throw new Error(`A player begins as one of: ${playerKinds.join(", ")}.`);
    if (game.turn((turn) => turn.playerUids().includes(uid))) game.visit(uid, leaveWorld);
    game.forget(uid);
    if (as !== "new") createPlayer(game, uid, as);
  },

  config: (_game, _uid, { updateWhiteList, ...versions }) => {
    // The object is emptied and refilled in place, because other modules hold the same reference.
    // Each call replaces the whole configuration: a key left out of the query is gone afterwards.
    for (const key of Object.keys(startConfig)) Reflect.deleteProperty(startConfig, key);
    Object.assign(startConfig, versions, { updateWhiteList: updateWhiteList?.split(",") });
  },
};

export function answerDeveloper(game: Game, path: string, query: URLSearchParams, response: ServerResponse) {
  response.setHeader("content-type", "text/plain; charset=utf-8");
  const name = path.slice("/dev/".length);
  // Without the own-property check, inherited names such as "toString" would count as actions.
  const action = Object.hasOwn(actions, name) ? actions[name] : null;
  if (!action) {
    response.end(help);
    return;
  }
  const { uid = "1001", ...rest } = Object.fromEntries(query);
  try {
    action(game, whole(uid), rest);
    response.end("Done.");
  } catch (error) {
    // "Done." is sent only after the action has returned, so the status can still be set here.
    const reason = error instanceof Refusal ? textOf(error.key, "zh", error.values) : (error as Error).message;
    response.writeHead(400).end(reason);
  }
}
