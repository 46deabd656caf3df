/*
 * Plays pairings through the real requests of a test game, mostly as player 1001, who acts
 * whenever no uid is given. `breeders` prepares the players and offers the four steps of a private
 * pairing as functions, so that a test can run them in order, out of order or twice. The tests
 * then compare refusals, chat cards, pet states and beds on both sides.
 */
import { expect, it } from "vitest";
import { dayLength } from "../../core/clock.ts";
import { townspeople } from "../../core/townspeople.ts";
import { testGame } from "../../testGame.ts";
import { finalScore } from "../attributes.ts";
import { genesOfQuality, newPet } from "../breeding.ts";
import { growPets } from "../career.ts";
import { addChild } from "../nursery/beds.ts";
import { insteadOfChild } from "../nursery/tables.ts";
import { matingOf, partnersOf, petIn } from "./matings.ts";
import { abandonPairings } from "./steps.ts";

/** Three players, each with the adults 2 and 3. */
function breeders() {
  const game = testGame();
  game.game.admit(1003);
  for (const uid of [1001, 1002, 1003]) {
    game.visit(({ player: { pets, unlocks }, random }) => {
      unlocks.opened.push("pet");
      pets.adults = [1, 2].map(() => newPet(pets, genesOfQuality(random, "S")));
    }, uid);
  }
  // The pairing status as `uid` sees it, followed by the types of the chat cards between the two.
  const talk = (uid: number, fid: number) => {
    const { list, mateStatus } = game.ask("/chat/show-private-msg", { fid: `${fid}` }, uid);
    return [mateStatus, list.map(({ type }) => type)];
  };
  const statusOf = (uid: number) => game.ask("/pet/show-adults", {}, uid).adultList?.find(({ id }) => id === 2)?.status;
  const offer = () => game.ask("/pet/mate/send-private", { petId: "2", fid: "1002", msg: "hi" });
  const answer = () => game.ask("/pet/mate/confirm-new", { fid: "1001", petId: "2" }, 1002);
  const confirm = () => game.ask("/pet/mate/confirm-new", { fid: "1002", petId: "2" });
  const collect = () => game.ask("/pet/mate/got-child", { fid: "1001" }, 1002);
  return { ...game, talk, statusOf, offer, answer, confirm, collect };
}

it("gives each side one child, and only in the order of the steps", () => {
  const { ask, talk, statusOf, offer, answer, confirm, collect } = breeders();
  offer();
  // Only one pet is in, so it is still the responder's turn.
  expect(confirm).toThrow("ui_pets64");
  answer();
  expect(collect).toThrow("ui_chat25");
  // Bed 1 holds the puppy that every new player starts with, so the first child gets bed 2.
  expect(confirm().addChild?.idx).toBe(2);
  expect(confirm).toThrow("ui_chat25");
  // The starter now waits for the partner to collect, while for the partner the pairing is still
  // under way; hence the different statuses.
  expect(talk(1001, 1002)).toEqual([3, [72, 75, 78]]);
  expect(talk(1002, 1001)).toEqual([2, [72, 75, 80]]);
  expect(() => ask("/pet/mate/got-child", { fid: "1002" })).toThrow("ui_chat25");
  expect(() => ask("/pet/mate/cancel", { fid: "1002" })).toThrow("ui_chat36");
  // The starter's pet leaves before the child is collected. The partner still sees it, because the
  // confirmation stored its record in `birth`.
  ask("/pet/sell", { petId: "2" });
  expect(collect()).toMatchObject({ addChild: { idx: 2 }, pet: { friendPet: { id: 2 } } });
  expect(collect).toThrow("ui_chat25");
  expect(statusOf(1002)).toEqual([0, 1, 0]);
});

it("keeps the child waiting while the nursery is full", () => {
  const { visit, talk, offer, answer, confirm, collect } = breeders();
  for (const step of [offer, answer, confirm]) step();
  // Two more children fill beds 2 and 3.
  for (const _ of [1, 2])
    visit(({ player, random, now }) => addChild(player.pets, genesOfQuality(random, "N"), now), 1002);
  expect(collect).toThrow("ui_petBedsFull");
  // The same status and cards as after the confirmation: the refusal has not used up the pairing.
  expect(talk(1002, 1001)).toEqual([2, [72, 75, 80]]);
  // The partner's account is deleted: the child cannot come any more, nor by mail.
  visit(abandonPairings);
  expect(visit(({ player }) => player.mail.box[0]?.rewards, 1002)).toEqual(insteadOfChild);
});

it("frees both pets at a cancel", () => {
  const { ask, talk, statusOf, offer, answer } = breeders();
  offer();
  answer();
  // Names no pet, so the pairing is found through `fid`. The responder may cancel as well as the
  // starter.
  ask("/pet/mate/cancel", { fid: "1001" }, 1002);
  expect([statusOf(1001), statusOf(1002)].flat()).toEqual([0, 0, 0, 0, 0, 0]);
  expect(talk(1001, 1002)).toEqual([0, [72, 76, 79]]);
});

it("offers nothing to a player who has no pets yet, and a block ends what was offered", () => {
  const { ask, visit, talk, statusOf, offer } = breeders();
  offer();
  ask("/friend/block", { fid: "1001" }, 1002);
  expect([statusOf(1001), talk(1002, 1001)[0]]).toEqual([[0, 0, 0], 0]);
  expect(ask("/chat/delete-private-msg", { fid: "1001" }, 1002)).toEqual({});
  // Takes away the unlock that `breeders` gave, which `send-private` checks before it looks at the
  // pet.
  visit(({ player }) => (player.unlocks.opened = []), 1003);
  expect(() => ask("/pet/mate/send-private", { petId: "2", fid: "1003", msg: "hi" })).toThrow("ui_petPairLocked");
});

it("lets only the first answer take a post", () => {
  const { ask } = breeders();
  const post = { fid: "1001", postId: "1" };
  ask("/pet/mate/send-msg", { petId: "2", msg: "hi" });
  expect(ask("/pet/mate/pre", post, 1003).canMate).toBe(1);
  ask("/pet/mate/confirm-new", { ...post, petId: "2" }, 1002);
  expect(ask("/pet/mate/pre", post, 1003).canMate).toBe(0);
  // Player 1003 has no pairing with the poster, so the request is treated as an answer to the
  // post, which is already taken.
  expect(() => ask("/pet/mate/confirm-new", { ...post, petId: "2" }, 1003)).toThrow("ui_chat25");
  // Pet 3 is free; it is the wait between posts that refuses, and it is checked before the pet.
  expect(() => ask("/pet/mate/send-msg", { petId: "3", msg: "hi" })).toThrow("ui_petPostWait");
});

it("answers a grown player's posts with pets of about the same score", () => {
  const { ask, visit, passHours } = breeders();
  visit((one) => {
    const { player, world } = one;
    world.calendar.foundedAt -= 60 * dayLength;
    // Starts from an empty roster with ids from the beginning, so only the pets that `growPets`
    // adds are compared.
    Object.assign(player.pets, { lastId: 0, adults: [] });
    growPets(player.pets, player.uid, townspeople(one).at(-10)!.progress);
  });
  const shares = Array.from({ length: 9 }, () => {
    // Posts the strongest pet. The copy keeps the sorting from reordering the player's own adults.
    const [pet] = visit(({ player: { pets } }) =>
      [...pets.adults].sort((a, b) => finalScore(b, pets) - finalScore(a, pets)),
    );
    ask("/pet/mate/send-msg", { petId: String(pet!.id), msg: "hi" });
    // Six minutes, in which a townsperson has to answer; the next lines read that partner's pet.
    passHours(0.1);
    const share = visit((one) => {
      const partner = one.of(partnersOf(one)[0]!)!;
      const { pets } = partner.player;
      return finalScore(petIn(matingOf(one, partner)!, partner)!, pets) / finalScore(pet!, one.player.pets);
    });
    // Ends the pairing and frees the adults, so that the next round can post the same pet again.
    visit((one) => {
      abandonPairings(one);
      for (const adult of one.player.pets.adults) adult.pairing = null;
    });
    // Lets the wait between posts run out before the next round.
    passHours(0.2);
    return share;
  });
  // The middle one of nine shares, so up to four weak partners do not fail the test.
  expect(shares.sort()[4]).toBeGreaterThan(0.5);
});

it("tells those who had opened a post, once, that its pet has paired with another", () => {
  const { ask, talk, confirm } = breeders();
  const post = { fid: "1001", postId: "1" };
  ask("/pet/mate/send-msg", { petId: "2", msg: "hi" });
  // Player 1003 opens the post twice to show that this brings one card, and 1002 opens it to show
  // that the one who pairs gets none.
  for (const uid of [1003, 1003, 1002]) ask("/pet/mate/pre", post, uid);
  ask("/pet/mate/confirm-new", { ...post, petId: "2" }, 1002);
  // An answer alone tells the viewers nothing; the card comes with the confirmation.
  expect(talk(1003, 1001)).toEqual([0, []]);
  confirm();
  expect(talk(1003, 1001)).toEqual([0, [81]]);
  expect(talk(1002, 1001)).toEqual([2, [75, 80]]);
});

it("pairs no pet with itself, and none while it rests", () => {
  const { ask, passHours } = breeders();
  // Returns a function, since `toThrow` has to make the call itself.
  const pair = (petId2: string) => () => ask("/pet/mate/by-self", { petId1: "2", petId2 });
  expect(pair("02")).toThrow("tips16");
  pair("3")();
  // This refusal is the one for resting; a pet in a pairing would give "ui_pets51".
  expect(pair("3")).toThrow("ui_pets93");
  passHours(2);
  // Bed 3, because the starting puppy and the first child still lie in beds 1 and 2.
  expect(pair("3")().addChild?.idx).toBe(3);
});
