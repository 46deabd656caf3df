import { type FruitBox, FruitBoxStatus } from "#board/fruit/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { findPerson, type Person, personOf } from "../../core/directory.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { charge } from "../../core/wallet.ts";
import { guildOf, memberOf, membership, townspeopleIn } from "../../guild/guilds.ts";
import { postToGuild, pushToMembers, updateGuildMessage } from "../../social/chat/guild.ts";
import { isOpen, priceOf } from "./order.ts";

/** Without a guild the request is not sent, and the order may still ask later. */
export function askGuild(visit: Visit, box: FruitBox) {
  const { fruit } = visit.player;
  if (fruit.ask || !isOpen(box)) throw new Refusal("tips16");
  if (!guildOf(visit)) {
    fruit.hasAskedAlone = true;
    return;
  }
  const extraData = { fruitId: box.fruitId, cnt: box.need };
  const { id } = postToGuild(visit, { type: ChatType.ChatGuildMsgFruitAsking, content: "", extraData });
  fruit.ask = { id, boxId: box.id };
}

/** The box for which a player still waits for help. */
export const askedBox = ({ player: { fruit } }: Visit) =>
  fruit.boxes.find((box) => box.id === fruit.ask?.boxId && isOpen(box));

/** Marks the player's request in the guild chat as fulfilled, by a helper or by themselves. */
export function closeAsk(asker: Visit, byUid: number) {
  const guild = guildOf(asker);
  const { ask } = asker.player.fruit;
  if (!guild || !ask || !updateGuildMessage(asker, ask.id, { type: ChatType.ChatGuildMsgFruitAsked })) return;
  pushToMembers(asker, guild, "guild:help", ask.id, byUid);
}

function fillFor(asker: Visit, box: FruitBox, { uid, headImg }: Person) {
  box.status = FruitBoxStatus.CanThanks;
  box.friend = { headImg };
  closeAsk(asker, uid);
  asker.push("guild:helpFruit", "", uid);
}

/** Fills the box of another member's request with the player's fruit. `askId` is the id of its chat message. */
export function giveFruit(visit: Visit, askerUid: number, askId: number) {
  const isFellow = askerUid !== visit.player.uid && memberOf(membership(visit).guild, askerUid);
  const asker = isFellow ? visit.of(askerUid) : null;
  const box = asker?.player.fruit.ask?.id === askId && askedBox(asker);
  if (!box) throw new Refusal("guild_askOver");
  charge(visit, priceOf(box));
  fillFor(asker, box, personOf(visit));
  visit.did("helpFruit");
}

export function helpByTownsperson(visit: Visit) {
  const box = askedBox(visit);
  const guild = guildOf(visit);
  const helpers = guild ? townspeopleIn(guild) : [];
  if (box && helpers.length) fillFor(visit, box, findPerson(visit, visit.random.pick(helpers).uid)!);
}
