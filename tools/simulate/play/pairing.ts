/*
 * Keeps pet pairings with other players going. Steps that wait for this player are dealt with on
 * each call; new pairings are started once a day, with a different pet for the world post, the
 * answer and the friend. Free parents are read after the waiting steps, so pets tied up or
 * released by those are counted correctly.
 */
import { ChatType } from "#social/chat/wireKinds.ts";
import { isTurnOf, type Mating, matingOf, partnersOf } from "../../../server/pets/pairing/matings.ts";
import type { Mayor } from "../Mayor.ts";
import { freeParents } from "./pets.ts";

/** The pairings in which the next step is the player's, as the chat's cards tell. */
const waitingPairings = ({ world, uid }: Mayor): (Mating & { fid: number })[] =>
  world.game.visit(uid, (visit) =>
    partnersOf(visit).flatMap((fid) => {
      const mating = matingOf(visit, visit.of(fid)!)!;
      // Returns a copy with the partner's uid added, so that the requests made later do not work
      // on the records of the visit.
      return isTurnOf(mating, visit) ? { ...structuredClone(mating), fid } : [];
    }),
  );

function answerPost(mayor: Mayor, petId: number) {
  // Takes the last mating post in the list that is not the player's own.
  const post = mayor
    .look("/chat/show-world-msg", { showWorldMsg: "true" })
    .worldChatList?.findLast(({ type, uid }) => type === ChatType.WorldMsgPetMating && uid !== mayor.uid);
  // Without a post the parameters are empty and postId is null, so the check below covers a
  // missing post and a missing id alike.
  const postId = new URLSearchParams(post?.params).get("postId");
  if (post && postId) mayor.tries("choice", "/pet/mate/confirm-new", { fid: post.uid, postId, petId });
}

/** Once a day each: posts a pet to the world, answers somebody's post, and asks a friend. */
export function pairing(mayor: Mayor) {
  for (const { fid, birth, petIds } of waitingPairings(mayor)) {
    if (birth) mayor.tries("raid", "/pet/mate/got-child", { fid });
    else mayor.tries("raid", "/pet/mate/confirm-new", { fid, petId: petIds[fid] });
  }
  const [posted, answering, offered] = freeParents(mayor).map(({ id }) => id);
  // Three free pets are required before anything is sent. The daily check comes last, so a call
  // with too few pets leaves the day open.
  if (!posted || !answering || !offered || !mayor.onceToday("pairing")) return;
  const msg = "一起来配对吧";
  mayor.tries("choice", "/pet/mate/send-msg", { petId: posted, msg });
  answerPost(mayor, answering);
  const [friend] = mayor.look("/friend/show").friendList;
  if (friend) mayor.tries("choice", "/pet/mate/send-private", { petId: offered, fid: friend.uid, msg });
}
