import { expect, it } from "vitest";
import { allGuilds } from "../guild/guilds.ts";
import { apply } from "../guild/membership.ts";
import { pets } from "../pets/feature.ts";
import { offer } from "../pets/pairing/steps.ts";
import { befriend } from "../social/friends/friendships.ts";
import { jigsawOffer, makeOffer } from "../social/gifts/offers.ts";
import { testGame } from "../testGame.ts";

it("leaves nothing of a deleted player with the others, and returns what they had offered", () => {
  const { ask, visit, game } = testGame();
  ask("/chat/send-word-msg", { msg: "bye" });
  visit((friend) => {
    const leaver = friend.of(1001)!;
    befriend(friend, leaver);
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
    expect([world.openOffers, world.worldChat.filter(({ uid }) => uid === 1001)]).toEqual([[], []]);
    expect(allGuilds(friend)[0]!.applicants).not.toContain(1001);
    expect([...friend.records("conversation").keys(), ...friend.records("mating").keys()]).toEqual([]);
  }, 1002);
});
