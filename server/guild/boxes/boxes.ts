import type { Rewards } from "#core/data/wire.ts";
import type { GiftBoxCardRecord } from "#guild/boxes/wire.ts";
import { memberLimit } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { hour } from "../../core/clock.ts";
import type { Person } from "../../core/directory.ts";
import type { Random } from "../../core/random.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { publishToGuild, pushToMembers } from "../../social/chat/guild.ts";
import { playersIn } from "../guilds.ts";
import type { Guild } from "../state.ts";
import { type BoxKind, boxKinds, boxRules, cardPrizes, cardRewards } from "./tables.ts";

export interface GiftBox {
  id: number;
  kind: BoxKind;
  /** 0 when the whole guild has earned it. */
  fromUid: number;
  endsAt: number;
  /** The members at the time it was earned. Later ones get no card, or changing guilds would pay. */
  uids: number[];
  turned: GiftBoxCardRecord[];
}

declare module "../../core/state.ts" {
  interface Collections {
    /** By guild id; oldest first. */
    guildBoxes: { lastId: number; boxes: GiftBox[] };
  }
}

const keptBoxes = (scene: Scene, guild: Guild) => scene.records("guildBoxes").get(guild.id)?.boxes ?? [];

/** The boxes that have not expired. */
export const boxesOf = (scene: Scene, guild: Guild) =>
  keptBoxes(scene, guild).filter(({ endsAt }) => endsAt > scene.now);

/** Forgets the expired boxes and returns them. */
export function dropExpired(scene: Scene, guild: Guild): GiftBox[] {
  const expired = keptBoxes(scene, guild).filter(({ endsAt }) => endsAt <= scene.now);
  if (expired.length) scene.records("guildBoxes").get(guild.id)!.boxes = boxesOf(scene, guild);
  return expired;
}

/** Takes the player's cards out of the boxes of every guild, also of those that they have left. */
export function dropCards(visit: Visit) {
  for (const { boxes } of visit.records("guildBoxes").values())
    for (const box of boxes) box.uids = box.uids.filter((uid) => uid !== visit.player.uid);
}

/** Gives a guild a box, in which every member may turn one card. The oldest makes room when there are too many. */
export function addBox(scene: Scene, guild: Guild, kind: BoxKind, fromUid = 0) {
  if (playersIn(guild).length === 0) return;
  const records = scene.records("guildBoxes");
  const id = (records.get(guild.id)?.lastId ?? 0) + 1;
  const endsAt = scene.now + boxKinds[kind].hours * hour;
  const box = { id, kind, fromUid, endsAt, uids: guild.members.map(({ uid }) => uid), turned: [] };
  records.set(guild.id, { lastId: id, boxes: [...keptBoxes(scene, guild), box].slice(-boxRules.most) });
  pushToMembers(scene, guild, "guild:dot-gift", "");
}

export const hasCardLeft = (box: GiftBox, uid: number) =>
  box.uids.includes(uid) && !box.turned.some((card) => card.uid === uid);

/** A box has a card for every seat of the guild. */
export const cardsOf = (box: GiftBox): GiftBoxCardRecord[] =>
  Array.from({ length: memberLimit }, (_, index) => {
    const id = index + 1;
    return box.turned.find((card) => card.id === id) ?? { id, uid: 0, name: "", rewards: {} };
  });

export const anyFreeCard = (box: GiftBox, random: Random) => random.pick(cardsOf(box).filter(({ uid }) => !uid)).id;

/** Draws the card's prize and tells the other members. The caller pays the rewards that it returns. */
export function turnCard(scene: Scene, guild: Guild, box: GiftBox, id: number, by: Person, random: Random): Rewards {
  const prize = random.pickBy(cardPrizes, ({ weight }) => weight);
  const rewards = cardRewards(prize, boxKinds[box.kind].worth);
  const card = { id, uid: by.uid, name: by.name, rewards };
  box.turned.push(card);
  for (const { uid } of playersIn(guild).filter(({ uid }) => uid !== by.uid))
    scene.pushes.push({ toUid: uid, fromUid: by.uid, type: "guild:gift", content: { ...card, boxId: box.id } });
  if (prize.isRare)
    publishToGuild(scene, guild, by, { type: ChatType.ChatGuildMsgOpenGift, content: JSON.stringify(rewards) });
  return rewards;
}
