/*
 * Lets guild members ask for jigsaw pieces and answer requests for pieces or fruit. Stored
 * requests come from asksOf, while a player's own fruit request is derived from their fruit order
 * each time the list is built. Giving a piece charges the helper and marks the request through
 * fulfil; a player's piece then waits in their slot until it is collected, or until takePieces
 * turns it into a reward. Replies are built after the change, so they show the new state.
 */
import type { GuildHelpAskEntry, GuildHelpListReply, GuildSlotsReply } from "#guild/asks/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { askedBox, closeAsk, giveFruit } from "../../board/fruit/help.ts";
import { fruitRecord } from "../../board/fruit/order.ts";
import { findPerson, personOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, sumRewards } from "../../core/wallet.ts";
import { jigsawReply, onePiece, pieceNumber, piecesHeld } from "../../games/jigsaw/pieces.ts";
import { guildOf, membership, playersIn, townspeopleIn } from "../guilds.ts";
import { grantInGuild } from "../replies.ts";
import type { Guild } from "../state.ts";
import { type Ask, askForFruit, askForPiece, asksOf, endAsk, fulfil, withdraw } from "./asks.ts";
import { slotCount } from "./tables.ts";
import { askTick } from "./townAskers.ts";

function ownAsks(visit: Visit) {
  const guild = guildOf(visit);
  return guild ? asksOf(visit, guild).filter(({ uid }) => uid === visit.player.uid) : [];
}

function slots(visit: Visit): GuildSlotsReply {
  const asks = ownAsks(visit);
  const slotList = Array.from({ length: slotCount }, (_, place) => {
    // A place with no request falls back to zeros, and idx 0 is what marks it as free for a new
    // one.
    const { slotId = 0, idx = 0, fid = 0 } = asks.find((ask) => ask.place === place) ?? {};
    return { id: slotId, idx, fid, type: "jigsaw", name: fid ? (findPerson(visit, fid)?.name ?? "") : "" };
  });
  return { slotList };
}

function fruitAskOf(asker: Visit): GuildHelpAskEntry[] {
  const { uid, fruit } = asker.player;
  const box = askedBox(asker);
  if (!box || !fruit.ask) return [];
  const extraData = { fruitId: box.fruitId, cnt: box.need };
  return [{ id: fruit.ask.id, uid, type: "fruit", idx: 0, slotId: 0, extraData }];
}

/** Newest first. */
function helpList(visit: Visit): GuildHelpListReply {
  const { guild } = membership(visit);
  // Requests already given are left out; they may still be stored, waiting for the asker to
  // collect.
  const open = asksOf(visit, guild)
    .filter(({ fid }) => !fid)
    .map(({ id, uid, type, idx, slotId, extraData }) => ({ id, uid, type, idx, slotId, extraData }));
  const fruit = playersIn(guild)
    .flatMap(({ uid }) => visit.of(uid) ?? [])
    .flatMap(fruitAskOf);
  return { list: [...open, ...fruit].sort((a, b) => b.id - a.id) };
}

/**
 * A request that has ended and one that never existed are refused alike, so callers get one that
 * is still stored.
 */
function findAsk(visit: Visit, matches: (ask: Ask) => boolean) {
  const { guild } = membership(visit);
  const ask = asksOf(visit, guild).find(matches);
  if (!ask) throw new Refusal("guild_askOver");
  return { guild, ask };
}

function askInSlot(visit: Visit, askerUid: number, param: string | undefined) {
  const slotId = whole(param, 1);
  return findAsk(visit, (ask) => ask.uid === askerUid && ask.slotId === slotId);
}

function giveFruitToTownsperson(visit: Visit, askerUid: number, askId: number) {
  // Matched by request id, because stored fruit requests all carry slot id 0.
  const { guild, ask } = findAsk(visit, ({ id, uid, type }) => id === askId && uid === askerUid && type === "fruit");
  const { fruitId, cnt } = ask.extraData!;
  charge(visit, { [`fruit${fruitId}`]: cnt });
  fulfil(visit, guild, ask, visit.player.uid);
  visit.did("helpFruit");
}

/**
 * The given requests are gathered into a new array first, since endAsk replaces the stored list.
 * Without a guild that array is empty and membership is not called.
 */
function takePieces(visit: Visit) {
  const given = ownAsks(visit).filter(({ fid }) => fid);
  for (const ask of given) endAsk(visit, membership(visit).guild, ask, ChatType.ChatGuildMsgAskGot);
  return sumRewards(given.map(({ idx }) => onePiece(idx)));
}

/**
 * Has to run while the player still belongs to the guild, as ownAsks finds nothing once guildOf
 * gives none.
 */
function leaving(visit: Visit, guild: Guild) {
  if (askedBox(visit)) closeAsk(visit, visit.player.uid);
  for (const ask of ownAsks(visit)) withdraw(visit, guild, ask);
}

function veteran(visit: Visit) {
  const guild = guildOf(visit);
  // Existing requests stop this, so a second run while they are stored adds nothing.
  if (!guild || asksOf(visit, guild).length > 0) return;
  const [first, second] = townspeopleIn(guild).map(({ uid }) => findPerson(visit, uid)!);
  if (first) askForPiece(visit, guild, first, 1);
  if (second) askForFruit(visit, guild, second, { fruitId: 2, cnt: 3 });
}

/** Members ask each other for jigsaw pieces and fruit. */
export const guildAsks = {
  login: (visit) => ({ guild: slots(visit) }),
  ticks: [askTick],
  leftovers: [{ inGuild: true, take: takePieces, letter: { title: "guild266", content: "guild_pieceMail" } }],
  veteran,
  places: { helpFruit: "chat_guild", giveJigsaw: "chat_guild" },

  guild: {
    show: slots,
    dots: (visit) => ({ jigsaw: Number(ownAsks(visit).some(({ fid }) => fid)) }),
    leaving,
    disbanded: (scene, { id }) => scene.records("guildAsks").delete(id),
  },

  handlers: {
    "/guild/help-list": helpList,

    "/guild/ask-jigsaw": (visit, { id }) => {
      const { guild } = membership(visit);
      // A piece that waits to be collected still takes up its place. When all places are taken,
      // findIndex gives -1.
      const place = slots(visit).slotList.findIndex(({ idx }) => !idx);
      if (place < 0) throw new Refusal("guild99");
      askForPiece(visit, guild, personOf(visit), pieceNumber(id), place);
      return slots(visit);
    },

    // A piece that was given meanwhile stays, and the reply shows it waiting in its slot.
    "/guild/ask-cancel": (visit, { id }) => {
      const { guild, ask } = askInSlot(visit, visit.player.uid, id);
      if (ask.fid) visit.push("guild:help", ask.id, ask.fid);
      else withdraw(visit, guild, ask);
      return slots(visit);
    },

    "/guild/ask-got-jigsaw": (visit, { id }) => {
      const { guild, ask } = askInSlot(visit, visit.player.uid, id);
      // An unanswered request has fid 0 and nothing to hand over.
      if (!ask.fid) throw new Refusal("tips16");
      endAsk(visit, guild, ask, ChatType.ChatGuildMsgAskGot);
      // The spreads run in order: the piece is granted before the jigsaw is read, and the request
      // is gone before the slots are listed.
      return { ...grantInGuild(visit, onePiece(ask.idx)), ...jigsawReply(visit), ...slots(visit) };
    },

    "/guild/help": (visit, { fid, id }) => {
      const { guild, ask } = askInSlot(visit, whole(fid), id);
      if (ask.uid === visit.player.uid) throw new Refusal("tips16");
      if (ask.fid) throw new Refusal("guild_askOver");
      if (!piecesHeld(visit, ask.idx)) throw new Refusal("guild200", { 1: ask.idx });
      // The refusals above come before the charge, so a helper they turn away keeps the piece.
      charge(visit, onePiece(ask.idx));
      fulfil(visit, guild, ask, visit.player.uid);
      visit.did("giveJigsaw");
      return { ...jigsawReply(visit), ...helpList(visit) };
    },

    "/fruit/help-from-guild": (visit, { fid, id }) => {
      const askerUid = whole(fid);
      // Townspeople's requests are stored with the guild and players' in their fruit order, so the
      // two need different lookups.
      const give = isTownsperson(askerUid) ? giveFruitToTownsperson : giveFruit;
      give(visit, askerUid, whole(id));
      return { fruit: fruitRecord(visit), ...helpList(visit) };
    },
  },
} satisfies Feature;
