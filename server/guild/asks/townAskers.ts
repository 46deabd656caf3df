/*
 * Plays the townspeople's side of a guild's requests at each tick. Guilds with players and at
 * least one townsperson online get two passes: the first may fulfil players' requests, the second
 * withdraws stale requests of townspeople and may open a new one. Both passes share one random
 * source, fixed by guild and tick time, so changing the order of draws changes what happens.
 */
import { pieceNumbers } from "#games/jigsaw/wire.ts";
import { fruitIds } from "../../board/fruit/tables.ts";
import type { Tick } from "../../core/catchUp.ts";
import { hour } from "../../core/clock.ts";
import { findPerson } from "../../core/directory.ts";
import type { Random } from "../../core/random.ts";
import { leftToday, useToday } from "../../core/today.ts";
import { fixedRandom, isTownsperson } from "../../core/townspeople.ts";
import type { Turn } from "../../core/turn.ts";
import { guildsWithPlayers, townspeopleOnline } from "../guilds.ts";
import type { Guild, Member } from "../state.ts";
import { askForFruit, askForPiece, asksOf, fulfil, withdraw } from "./asks.ts";
import { townAsks } from "./tables.ts";

const giftKey = "guildPieceGift";

function giveToPlayers(turn: Turn, guild: Guild, online: Member[], random: Random) {
  for (const ask of asksOf(turn, guild)) {
    // The chance is drawn last, so an ask with a fid or one from a townsperson uses up no random
    // number.
    if (ask.fid || isTownsperson(ask.uid) || !random.chance(townAsks.giveChance)) continue;
    const asker = turn.find(ask.uid);
    if (!asker || !leftToday(asker, giftKey, townAsks.giftsPerDay)) continue;
    useToday(asker, giftKey, townAsks.giftsPerDay);
    fulfil(turn, guild, ask, random.pick(online).uid);
  }
}

function askPlayers(turn: Turn, guild: Guild, online: Member[], random: Random) {
  const open = asksOf(turn, guild).filter(({ uid }) => isTownsperson(uid));
  // `open` was filtered before this, so a request withdrawn here still counts towards `mostOpen`
  // and keeps its asker from being idle for the rest of this tick.
  for (const ask of open) if (turn.now - ask.at > townAsks.patienceHours * hour) withdraw(turn, guild, ask);
  const type = random.chance(townAsks.fruitShare) ? "fruit" : "jigsaw";
  const idle = online.filter(({ uid }) => !open.some((ask) => ask.uid === uid));
  const isEnough = open.filter((ask) => ask.type === type).length >= townAsks.mostOpen;
  // With room and someone idle, a tick brings a fruit request with a chance of 0.4 × 0.1 = 0.04
  // and a jigsaw request with 0.6 × 0.1 = 0.06.
  if (isEnough || idle.length === 0 || !random.chance(townAsks.askChance)) return;
  const asker = findPerson(turn, random.pick(idle).uid)!;
  if (type === "jigsaw") return askForPiece(turn, guild, asker, random.pick(pieceNumbers));
  askForFruit(turn, guild, asker, { fruitId: random.pick(fruitIds), cnt: random.whole(...townAsks.fruitCount) });
}

export const askTick: Tick = {
  minutes: townAsks.minutes,
  atMost: 12,
  run: (turn, at) => {
    for (const guild of guildsWithPlayers(turn)) {
      const online = townspeopleOnline(guild, turn.now);
      if (online.length === 0) continue;
      const random = fixedRandom(guild.id, `asks${at}`);
      giveToPlayers(turn, guild, online, random);
      askPlayers(turn, guild, online, random);
    }
  },
};
