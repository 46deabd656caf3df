import type { GuildHelpAskEntry } from "#guild/asks/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Person } from "../../core/directory.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import { changeInGuild, publishToGuild, pushToMembers } from "../../social/chat/guild.ts";
import type { Guild } from "../state.ts";

/** A request for a piece, or a townsperson's for fruit. Players' requests for fruit belong to their fruit order. */
export interface Ask extends GuildHelpAskEntry {
  /** Which of the asker's slots it fills, from 0. */
  place: number;
  /** Who has given; 0 while nobody has. */
  fid: number;
  at: number;
}

declare module "../../core/state.ts" {
  interface Collections {
    /** By guild id; oldest first. */
    guildAsks: { lastSlotId: number; asks: Ask[] };
  }
}

export const asksOf = (scene: Scene, guild: Guild) => scene.records("guildAsks").get(guild.id)?.asks ?? [];

function store(scene: Scene, { id }: Guild) {
  const records = scene.records("guildAsks");
  if (!records.get(id)) records.set(id, { lastSlotId: 0, asks: [] });
  return records.get(id)!;
}

/** Every request has a slot id of its own, so that a tap on an outdated row never hits a later request. */
export function askForPiece(scene: Scene, guild: Guild, asker: Person, idx: number, place = 0) {
  const stored = store(scene, guild);
  const slotId = ++stored.lastSlotId;
  const { id } = publishToGuild(scene, guild, asker, { type: ChatType.ChatGuildMsgAsking, content: `${idx}`, slotId });
  stored.asks.push({ id, uid: asker.uid, type: "jigsaw", idx, slotId, place, fid: 0, at: scene.now });
}

export function askForFruit(scene: Scene, guild: Guild, asker: Person, extraData: { fruitId: number; cnt: number }) {
  const draft = { type: ChatType.ChatGuildMsgFruitAsking, content: "", extraData };
  const { id } = publishToGuild(scene, guild, asker, draft);
  const noSlot = { idx: 0, slotId: 0, place: 0 };
  store(scene, guild).asks.push({ id, uid: asker.uid, type: "fruit", extraData, ...noSlot, fid: 0, at: scene.now });
}

/** Removes a request and sets the last state of its chat message. */
export function endAsk(scene: Scene, guild: Guild, { id, fid: giver }: Ask, type: ChatType) {
  const stored = store(scene, guild);
  stored.asks = stored.asks.filter((other) => other.id !== id);
  changeInGuild(scene, guild, id, { type, giver });
}

/** A piece waits in a player's slot until they collect it; a townsperson's request ends at once. */
export function fulfil(scene: Scene, guild: Guild, ask: Ask, helperUid: number) {
  ask.fid = helperUid;
  pushToMembers(scene, guild, "guild:help", ask.id, helperUid);
  if (ask.type === "fruit") return endAsk(scene, guild, ask, ChatType.ChatGuildMsgFruitAsked);
  if (isTownsperson(ask.uid)) return endAsk(scene, guild, ask, ChatType.ChatGuildMsgAskGot);
  changeInGuild(scene, guild, ask.id, { type: ChatType.ChatGuildMsgAskForHelp, giver: helperUid });
  scene.pushes.push({ toUid: ask.uid, fromUid: helperUid, type: "guild:dot-jigsaw", content: "" });
}

/** Fruit has no cancelled state: the asker has packed the box alone. */
export function withdraw(scene: Scene, guild: Guild, ask: Ask) {
  if (ask.type === "fruit") return fulfil(scene, guild, ask, ask.uid);
  endAsk(scene, guild, ask, ChatType.ChatGuildMsgAskCancel);
  pushToMembers(scene, guild, "guild:cancel", ask.id, ask.uid);
}
