import { pieceNumbers, Slot } from "#games/jigsaw/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Tick } from "../../core/catchUp.ts";
import { unixTime } from "../../core/clock.ts";
import { findPerson } from "../../core/directory.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday, useToday } from "../../core/today.ts";
import { fixedRandom, townspeople } from "../../core/townspeople.ts";
import type { Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { blockBetween, messagesWith } from "../../social/chat/conversations.ts";
import { postToWorld, publish } from "../../social/chat/world.ts";
import { jigsawOffer, makeOffer, offersBy } from "../../social/gifts/offers.ts";
import { onePiece, pieceNumber, piecesHeld, requirePlaying } from "./pieces.ts";
import { askSeconds, townHelp } from "./tables.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    /** Players' requests that a townsperson is about to answer. */
    jigsawAnswers: { from: number; to: number; piece: number }[];
  }
}

const type = ChatType.WorldMsgJigsawExchange;

/** Asks the world chat for a piece. It takes no horn, but has a cool-down. */
export function askWorld(visit: Visit, idx: string | undefined) {
  const { player, now, random } = visit;
  const piece = pieceNumber(idx);
  requirePlaying(visit);
  if (now < player.jigsaw.mayAskAt) throw new Refusal("ui_jigsaw_askLater");
  player.jigsaw.mayAskAt = now + askSeconds * 1000;
  postToWorld(visit, { type, content: String(piece) });
  if (leftToday(visit, "jigsawHelp", townHelp.giftsPerDay) && random.chance(townHelp.answerChance)) {
    useToday(visit, "jigsawHelp", townHelp.giftsPerDay);
    visit.world.jigsawAnswers.push({ from: random.pick(townspeople(visit)).uid, to: player.uid, piece });
  }
  return { askJigsawRemain: askSeconds };
}

function answerRequests(turn: Turn) {
  for (const { from, to, piece } of turn.world.jigsawAnswers.splice(0)) {
    const [giver, asker] = [turn.find(from), turn.find(to)];
    if (!giver || !asker || blockBetween(giver, asker) || offersBy(giver, asker).length > 0) continue;
    grant(giver, onePiece(piece));
    makeOffer(giver, asker, jigsawOffer, piece, 1);
  }
}

/** A townsperson who has asked the world for one of these pieces gives each helper one in return that they are short of. */
export function swap(townsperson: Visit, giver: Visit, pieces: string[]) {
  const { world, player } = townsperson;
  const kinds = [jigsawOffer.waiting, jigsawOffer.accepted];
  const given = messagesWith(townsperson, giver.player.uid).findLast(
    (one) => one.uid === player.uid && kinds.includes(one.type),
  );
  // Others may see the request too, so it stays; but it pays each of them once.
  const asked = world.worldChat.find(
    (one) =>
      one.type === type && one.uid === player.uid && pieces.includes(String(one.content)) && one.id > (given?.id ?? 0),
  );
  if (!asked) return;
  const { slots } = giver.player.jigsaw;
  const owned = (piece: number) => piecesHeld(giver, piece) + Number(slots[piece - 1] !== Slot.empty);
  const [piece] = fixedRandom(asked.id, "swap")
    .shuffle(pieceNumbers)
    .sort((a, b) => owned(a) - owned(b));
  grant(townsperson, onePiece(piece!));
  makeOffer(townsperson, giver, jigsawOffer, piece!, 1);
}

/** Uses its own random source, so that dice rolls stay the same. */
function askAsTownsperson(turn: Turn, at: number) {
  const seconds = unixTime(at);
  const random = fixedRandom(seconds, "jigsaw");
  const asker = findPerson(turn, random.pick(townspeople(turn)).uid);
  if (asker) publish(turn, asker, { type, content: String(random.pick(pieceNumbers)), at: seconds });
}

export const helpTicks: Tick[] = [
  { minutes: townHelp.answerMinutes, run: answerRequests },
  { minutes: townHelp.askMinutes, atMost: 1, run: askAsTownsperson },
];
