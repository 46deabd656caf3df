/*
 * Each test gives a player ties to others, deletes the account through the route and then looks at
 * what remains. The route runs the features' `deleting` hooks while the player still exists, and
 * `game.forget` then drops the state, so both steps are needed in that order. The first test
 * deletes 1001, the default player; the later ones share `afterDeletion`, which deletes 1002 and
 * leaves 1001 to ask the questions.
 */
import { expect, it } from "vitest";
import { OctopusRunEventType } from "#guild/boss/wireKinds.ts";
import { sendRedBag, waitingBags } from "../board/redBags/feature.ts";
import { robSafes } from "../board/safes/feature.ts";
import { strike } from "../guild/boss/boss.ts";
import { allGuilds, membership } from "../guild/guilds.ts";
import { apply } from "../guild/membership.ts";
import { pets } from "../pets/feature.ts";
import { offer } from "../pets/pairing/steps.ts";
import { befriend } from "../social/friends/friendships.ts";
import { jigsawOffer, makeOffer } from "../social/gifts/offers.ts";
import { type TestGame, testGame, withVeterans } from "../testGame.ts";

it("leaves nothing of a deleted player with the others, and returns what they had offered", () => {
  const { ask, visit, game } = testGame();
  ask("/chat/send-word-msg", { msg: "bye" });
  visit((friend) => {
    const leaver = friend.of(1001)!;
    befriend(friend, leaver);
    // Exactly the two pieces that the next line offers, so the bag can only show 2 again at the
    // end if the open offer is undone.
    friend.player.bag.jigsaw1 = 2;
    makeOffer(friend, leaver, jigsawOffer, 1, 2);
    pets.veteran(friend);
    offer(friend, leaver, friend.player.pets.adults[0]!, "");
    apply(friend, allGuilds(friend)[0]!, 1001);
  }, 1002);

  ask("/player/del-account");
  game.forget(1001);

  visit((friend) => {
    const { player, world } = friend;
    expect(player).toMatchObject({ friends: [], conversations: [], bag: { jigsaw1: 2 } });
    expect(player.pets.adults[0]!.pairing).toBeNull();
    // The chat is filtered by uid because the world's channel may hold lines from others.
    expect([world.openOffers, world.worldChat.filter(({ uid }) => uid === 1001)]).toEqual([[], []]);
    expect(allGuilds(friend)[0]!.applicants).not.toContain(1001);
    expect([...friend.records("conversation").keys(), ...friend.records("mating").keys()]).toEqual([]);
  }, 1002);
});

/** Two veterans of one guild; the second deletes their account after `act`. */
function afterDeletion(act: (test: TestGame) => void) {
  const test = withVeterans(1001, 1002);
  act(test);
  test.ask("/player/del-account", {}, 1002);
  // Whatever `act` returns or checks has run by now, with both players still present.
  test.game.forget(1002);
  return test;
}

it("owes the next player with the same number nothing", () => {
  const { ask, visit, game, passHours } = afterDeletion(({ visit }) =>
    visit((one) => one.did("useMergeEnergy", 100_000), 1002),
  );
  game.admit(1002);
  // 168 hours leave time for a result of the old account's score to reach the new holder of the
  // number.
  passHours(7 * 24);
  expect(visit(({ player }) => player.limitRank.result, 1002)).toBeNull();
  expect(ask("/pet-fight/show-history", {}, 1002).list).toEqual([]);
});

it("leaves the red bags that the deleted player has sent", () => {
  const { ask, visit } = afterDeletion(({ visit }) =>
    visit((sender) => sendRedBag(sender, sender.of(1001)!, { diamond: 2 }), 1002),
  );
  const [bag] = visit(waitingBags);
  // Route parameters are texts, hence `String`. The claim has to work although the bag's sender
  // can no longer be looked up.
  expect(ask("/red-bag/got-receive-red-bag", { fid: String(bag!.uid) }).rewards).toEqual({ diamond: 2 });
});

it("keeps the guild's boss ranking working", () => {
  const hits = [{ eventType: OctopusRunEventType.Bomb, damage: 5 }];
  const { ask } = afterDeletion(({ visit }) => visit((one) => strike(one, membership(one).guild, 1002, hits)));
  // The request itself is half of the test: it must answer, not fail on a uid without a player.
  expect(ask("/guild/octopus/show-rank").list.map(({ uid }) => uid)).not.toContain(1002);
});

it("keeps the guild's race board working", () => {
  const { ask } = afterDeletion(({ ask }) => {
    const { id } = ask("/guild/race-task/show", {}, 1002).taskBoards.find(({ remain }) => !remain)!;
    ask("/guild/race-task/accept", { id: String(id) }, 1002);
  });
  expect(ask("/guild/race-task/show").runningTask.map(({ uid }) => uid)).not.toContain(1002);
});

it("finds another victim for a robbery that was to hit the deleted player", () => {
  // The victim is stored in the remaining player's own state. The test passes whether the deletion
  // clears it or the robbery picks anew.
  const { visit } = afterDeletion(({ visit }) =>
    visit(({ player }) => (player.raids.nextVictim = { uid: 1002, headImg: "1" })),
  );
  expect(visit(robSafes).event?.stealInfo).toBeDefined();
});

it("takes the deleted player's cars off the car parks", () => {
  const carsOf = ({ visit }: TestGame) =>
    visit((one) =>
      one
        .records("carPark")
        .values()
        .flatMap(({ stays }) => stays.filter(({ owner }) => owner === 1002)),
    );
  expect(carsOf(afterDeletion((test) => expect(carsOf(test)).not.toEqual([])))).toEqual([]);
});
