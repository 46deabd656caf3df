/*
 * Tells how to bring up the friends view in three states and the views that lie behind a friend's
 * card. The card's views share one opening path, and fromCard adds the taps that lead further.
 */
import { endFriendship } from "../../server/social/friends/requests.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";

/** Opens the first friend's card, and taps on from there. */
const fromCard = (...taps: string[]) => ({
  goto: "friend",
  open: async (game: Player) => {
    await game.see("FriendView");
    // A return to the game reads the list again, which redraws its rows.
    await game.play(0.5);
    // Needs at least one friend in the player's list.
    await game.tap(await game.row("FriendView/Friends", 0, "Head"));
    for (const tap of taps) await game.tap(tap);
  },
});
/**
 * Spread before a view's own taps, because both gift views are reached through the chat's gift
 * button.
 */
const picker = ["PlayerInfoView/BtnChat", "ChatView/BtnGive"];

export const views: Views = {
  FriendView: [
    { state: "friends", goto: "friend" },
    {
      state: "notifications",
      // The friend's visit comes first, so the friend ends the friendship and not the player. This
      // needs a player who has a friend.
      prepare: (visit) => endFriendship(visit.of(visit.player.friends[0]!.uid)!, visit),
      goto: "friend",
      open: async (game) => {
        await game.see("FriendView");
        await game.tap(game.findAll("FriendView/Tab")[1]!);
      },
    },
    { state: "empty", prepare: ({ player }) => (player.friends = []), goto: "friend" },
  ],
  PlayerInfoView: fromCard(),
  ChangeNotesView: fromCard("PlayerInfoView/BtnNotes"),
  ChatJigsawView: fromCard(...picker),
  ChatMoreJigsawView: fromCard(...picker, "ChatJigsawView/Pieces/Gift1"),
};
