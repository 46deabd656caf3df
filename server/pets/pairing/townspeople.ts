/*
 * Lets townspeople pair their pets with those of players. Waiting players stand in one queue in
 * the world's state, and a run each minute takes out the entries that are due. An entry with a
 * partner leads to that townsperson's next step in the pairing; one without looks for somebody to
 * answer the player's post. A slower tick puts up posts of townspeople. The steps are the same
 * functions that serve players, so the conditions on which those refuse are checked here first.
 */
import type { Tick } from "../../core/catchUp.ts";
import { minute } from "../../core/clock.ts";
import { allTownspeople, nearest } from "../../core/directory.ts";
import { textOf } from "../../core/texts.ts";
import { fixedRandom, isTownsperson, townspeople } from "../../core/townspeople.ts";
import type { Scene, Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { blockBetween } from "../../social/chat/conversations.ts";
import { finalScore } from "../attributes.ts";
import type { Pet } from "../state.ts";
import { isStarter, isTurnOf, matingOf, petIn } from "./matings.ts";
import { isFree } from "./parents.ts";
import { closePost, postedPet, postPet } from "./posts.ts";
import { answer, answerPost, cancel, collect, confirm } from "./steps.ts";
import { pairingTimes, peersWhoAnswer } from "./tables.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    /** Players who wait for a townsperson's step, or without `partner` for any answer to their post. */
    pairingQueue: { uid: number; partner?: number; dueAt: number }[];
  }
}

/** Random numbers of their own, so that townspeople do not change anybody's dice. */
const randomFor = ({ world }: Scene) => fixedRandom(world.lastMessageId, "pairing");

const freePets = (visit: Visit) => visit.player.pets.adults.filter((pet) => isFree(visit, pet));

/** The free pet whose score is closest to that of the player's. */
function matchFor(person: Visit, player: Visit, offered: Pet) {
  const score = finalScore(offered, player.player.pets);
  const distance = (pet: Pet) => Math.abs(finalScore(pet, person.player.pets) - score);
  // Against a score of 400, free pets of 350 and 420 are 50 and 20 away, so the second is chosen;
  // without a free pet the result is undefined. The filter has made a new array, so sorting leaves
  // the roster's order alone.
  return freePets(person).sort((one, other) => distance(one) - distance(other))[0];
}

/** A partner who is a townsperson takes their step within a minute. */
export function awaitPartner({ world, player, now }: Visit, { player: { uid: partner } }: Visit) {
  if (isTownsperson(partner)) world.pairingQueue.push({ uid: player.uid, partner, dueAt: now });
}

/** A townsperson answers the player's post unless another player is quicker. */
export function awaitAnswer({ world, player: { uid }, now }: Visit) {
  world.pairingQueue.push({ uid, dueAt: now + pairingTimes.answerMinutes * minute });
}

function takeStep(person: Visit, player: Visit) {
  const mating = matingOf(person, player);
  // The pairing may have ended or moved on since the entry was queued.
  if (!mating || !isTurnOf(mating, person)) return;
  // Once a birth is set, only the responder's collecting is left. Before that, the starter
  // consents and the responder chooses a pet.
  if (mating.birth) return void collect(person, player, mating);
  if (isStarter(mating, person)) return void confirm(person, player, mating);
  const pet = matchFor(person, player, petIn(mating, player)!);
  if (pet && !blockBetween(person, player)) answer(person, player, mating, pet);
  else cancel(person, player, mating);
}

function takePost(turn: Turn, player: Visit) {
  // A post that was answered or closed meanwhile has petId 0, so its queue entry, which is not
  // withdrawn, ends here.
  const posted = postedPet(player);
  if (!posted) return;
  const people = nearest(player, ({ petScore }) => petScore, Number.POSITIVE_INFINITY, allTownspeople(turn));
  // The splice takes the first 20 out of `people`; they are tried in random order, and the rest
  // only after them.
  const peers = randomFor(turn).shuffle(people.splice(0, peersWhoAnswer));
  for (const { uid } of [...peers, ...people]) {
    const person = turn.find(uid);
    // Tested beforehand because answerPost closes the post first: a refusal after that would leave
    // the player with neither post nor partner.
    if (!person || matingOf(person, player) || blockBetween(person, player)) continue;
    const pet = matchFor(person, player, posted);
    if (pet) return void answerPost(person, player, posted, pet);
  }
}

function serveQueue(turn: Turn) {
  const { world, now } = turn;
  const due = world.pairingQueue.filter(({ dueAt }) => dueAt <= now);
  // Due entries leave the queue before any step runs, so one added during the loop is kept for the
  // next run, even if its dueAt equals now.
  world.pairingQueue = world.pairingQueue.filter(({ dueAt }) => dueAt > now);
  for (const { uid, partner } of due) {
    const player = turn.find(uid);
    const person = partner ? turn.find(partner) : null;
    if (player && person) takeStep(person, player);
    else if (player) takePost(turn, player);
  }
}

/** Some townsperson offers a pet in the world chat, in place of their older post. */
export function postForTownsperson(scene: Scene, visitOf: (uid: number) => Visit | null | undefined) {
  const random = randomFor(scene);
  const person = visitOf(random.pick(townspeople(scene)).uid);
  if (!person) return;
  closePost(person);
  // Listed after closePost, which has set the pairing of the old post's pet to null. With no free
  // pet, the person is left without a post.
  const free = freePets(person);
  if (free.length > 0) postPet(person, random.pick(free), textOf("ui_petSlogan", person.player.language));
}

export const pairingTicks: Tick[] = [
  { minutes: 1, run: serveQueue },
  { minutes: pairingTimes.townPostMinutes, run: (turn) => postForTownsperson(turn, (uid) => turn.find(uid)) },
];
