/*
 * Connects gift boxes to the rest of the game. Deeds, purchases and places in the race add boxes,
 * the handlers let members turn cards, and ticks end expired boxes before townspeople play.
 * Requests work on the unexpired boxes of the player's present guild that list the player in
 * `uids`. `turnCard` only records the draw and returns the prize, so each path for a player has to
 * pay it: the handlers through `grantInGuild`, the tick by handing `take` to `handOver`.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { GuildGiftBoxRecord } from "#guild/boxes/wire.ts";
import { dayLength, secondsTo } from "../../core/clock.ts";
import type { Deed } from "../../core/deeds.ts";
import { findPerson, headOf, personOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { handOver } from "../../core/leftovers.ts";
import { byId, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { fixedRandom, isTownsperson } from "../../core/townspeople.ts";
import type { Scene, Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { guildOf, guildsWithPlayers, membership, townspeopleIn, townspeopleOnline } from "../guilds.ts";
import { grantInGuild } from "../replies.ts";
import type { Guild } from "../state.ts";
import {
  addBox,
  anyFreeCard,
  boxesOf,
  cardsOf,
  dropCards,
  dropExpired,
  type GiftBox,
  hasCardLeft,
  turnCard,
} from "./boxes.ts";
import { boxKinds, boxRules, deedBoxes, purchaseBoxes, raceBoxes, townBoxes } from "./tables.ts";

const ownBoxes = (visit: Visit) =>
  boxesOf(visit, membership(visit).guild).filter(({ uids }) => uids.includes(visit.player.uid));

const waitingBoxes = (visit: Visit) => ownBoxes(visit).filter((box) => hasCardLeft(box, visit.player.uid));

/**
 * Searches only the player's own boxes, so an expired box, or one earned before the player joined,
 * is refused just like an unknown id.
 */
function boxNamed(visit: Visit, param: string | undefined) {
  const id = whole(param);
  const box = ownBoxes(visit).find((box) => box.id === id);
  if (!box) throw new Refusal("guild192");
  return box;
}

function boxRecord(visit: Visit, box: GiftBox): GuildGiftBoxRecord {
  const { type, name, des, icon } = boxKinds[box.kind];
  // A `fromUid` of 0 means the whole guild earned the box. That case, and a sender who can't be
  // found, both give the blank head with uid 0.
  const sender = box.fromUid ? findPerson(visit, box.fromUid) : null;
  return {
    id: box.id,
    type,
    name,
    des,
    icon,
    got: Number(!hasCardLeft(box, visit.player.uid)),
    remain: secondsTo(box.endsAt, visit.now),
    from: sender ? headOf(sender) : { uid: 0, name: "" },
  };
}

/** Those that wait for the player come first. */
const boxList = (visit: Visit) =>
  ownBoxes(visit)
    .map((box) => boxRecord(visit, box))
    .sort((a, b) => a.got - b.got);

/**
 * Checks nothing itself: callers must make sure first that the player has a card left and that
 * card `id` is free.
 */
const turnOwnCard = (visit: Visit, box: GiftBox, id: number) =>
  turnCard(visit, membership(visit).guild, box, id, personOf(visit), visit.random);

function earnBox(visit: Visit, deed: Deed, count: number) {
  // The price steps ascend, so the last one reached is the highest: a purchase of 100 passes 6, 30
  // and 68 but not 128 and gives "diamond3". Below 6 there is no box. For other deeds `count`
  // plays no part.
  const kind = deed === "topUp" ? purchaseBoxes.findLast(({ from }) => count >= from)?.kind : deedBoxes[deed];
  // Townspeople catch up on many pets at once; their boxes come with the ticks.
  const guild = kind && !isTownsperson(visit.player.uid) && guildOf(visit);
  if (guild) addBox(visit, guild, kind, visit.player.uid);
}

const letter = { title: "mail_guildBoxes1", content: "mail_guildBoxes2" } as const;

/** What the whole guild has earned is no present, so a card that nobody turned comes by mail. */
function endBoxes(turn: Turn, guild: Guild) {
  // `dropExpired` also takes the boxes out of the records, so each is dealt with once. Presents
  // from a member are dropped here without a letter.
  for (const box of dropExpired(turn, guild).filter(({ fromUid }) => !fromUid)) {
    for (const uid of box.uids.filter((uid) => !isTownsperson(uid) && hasCardLeft(box, uid))) {
      const visit = turn.find(uid);
      // Counts back from the end of the box, not from now: a member last seen eight days before it
      // ended gets nothing, one seen six days before still gets the letter.
      if (!visit || visit.player.presence.seenAt < box.endsAt - boxRules.mailDays * dayLength) continue;
      // The card is drawn when `take` is called, not here. The closure keeps the box alive after
      // it has left the records.
      const take = () => turnCard(turn, guild, box, anyFreeCard(box, turn.random), personOf(visit), turn.random);
      handOver(visit, { take, letter });
    }
  }
}

/**
 * Turns one card in each waiting box. The list is made before the first turn, so turning cards
 * can't change which boxes are visited. It also serves as the feature's `leftovers`.
 */
function turnAllCards(visit: Visit): Rewards {
  const boxes = waitingBoxes(visit);
  return sumRewards(boxes.map((box) => turnOwnCard(visit, box, anyFreeCard(box, visit.random))));
}

function playTownspeople(scene: Scene, guild: Guild, at: number) {
  const random = fixedRandom(guild.id, `boxes${at}`);
  const uids = townspeopleOnline(guild, scene.now).map(({ uid }) => uid);
  for (const box of boxesOf(scene, guild)) {
    // A box gets at most one card turned per tick, and none when the chance fails or nobody online
    // has a card left in it. The rewards are ignored, as townspeople are not paid.
    const uid = random.chance(townBoxes.turnChance) && random.shuffle(uids).find((uid) => hasCardLeft(box, uid));
    if (uid) turnCard(scene, guild, box, anyFreeCard(box, random), findPerson(scene, uid)!, random);
  }
  // The length check comes first because a sender must be picked from `uids`.
  if (uids.length > 0 && random.chance(townBoxes.earnChance))
    addBox(scene, guild, random.pick(townBoxes.kinds), random.pick(uids));
}

/**
 * Fills the boxes for a veteran: one for the whole guild, then one present from each of up to four
 * townspeople, who also turn a card in the first box.
 */
function veteran(visit: Visit) {
  const guild = guildOf(visit);
  if (!guild) return;
  const senders = townspeopleIn(guild).slice(0, townBoxes.kinds.length);
  addBox(visit, guild, "race1");
  for (const [index, { uid }] of senders.entries()) addBox(visit, guild, townBoxes.kinds[index]!, uid);
  const random = fixedRandom(guild.id, "veteranBoxes");
  // The box of the whole guild was added before the presents, so it comes first among those added
  // here. The rest of the function needs at least one box that lists the player.
  const box = ownBoxes(visit)[0]!;
  // The steps of four give cards 3, 7, 11 and 15, so no two senders turn the same card.
  for (const [index, { uid }] of senders.entries())
    turnCard(visit, guild, box, 3 + index * 4, findPerson(visit, uid)!, random);
}

/** Boxes that a guild earns, with one card for each member to turn. */
export const guildBoxes = {
  deed: earnBox,
  deleting: dropCards,
  leftovers: [{ inGuild: true, take: turnAllCards, letter }],
  veteran,
  ticks: [
    {
      ...townBoxes,
      run: (turn, at) => {
        for (const guild of guildsWithPlayers(turn)) {
          // Has to run before townspeople earn new boxes: `addBox` pushes the oldest out of a full
          // list, and an expired box lost that way would never reach its members by mail.
          endBoxes(turn, guild);
          playTownspeople(turn, guild, at);
        }
      },
    },
  ],

  guild: {
    dots: (visit) => ({ gift: Number(waitingBoxes(visit).length > 0) }),
    // Ranks count from 1, so rank 2 gives "race2". The caller must pass only ranks that
    // `raceBoxes` covers.
    placedInRace: (scene, guild, rank) => addBox(scene, guild, raceBoxes[rank - 1]!),
    disbanded: (scene, { id }) => scene.records("guildBoxes").delete(id),
  },

  handlers: {
    "/guild/gift-box": (visit) => ({ list: boxList(visit) }),

    "/guild/gift-box-show": (visit, { id }) => ({ list: cardsOf(boxNamed(visit, id)) }),

    "/guild/gift-box-get": (visit, { id, idx }) => {
      const box = boxNamed(visit, id);
      const card = byId(cardsOf(box), idx);
      if (!hasCardLeft(box, visit.player.uid)) throw new Refusal("guild190");
      // A uid of 0 marks a free card, so any other value means that somebody has turned it.
      if (card.uid) throw new Refusal("guild191");
      // The card is turned before `cardsOf` runs, so the list in the reply already shows it.
      return { ...grantInGuild(visit, turnOwnCard(visit, box, card.id)), list: cardsOf(box) };
    },

    "/guild/gift-box-get-all": (visit) => {
      if (waitingBoxes(visit).length === 0) throw new Refusal("guild_noBoxWaiting");
      return { ...grantInGuild(visit, turnAllCards(visit)), list: boxList(visit) };
    },
  },
} satisfies Feature;
