/*
 * Describes how to bring up the tournament's views in their various states. A prepare sets the
 * server's state, mostly by starting an edition some minutes back so that the wanted phase is
 * running; open then enters the tournament, chooses a tab and taps on from there. The minutes
 * therefore have to fit the lengths of the phases.
 */
import { services } from "#core/plugins.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { beginEdition } from "../../server/battle/peak/editions.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";

/** Starts an edition so many minutes ago. */
const begunSince = (minutes: number) => (visit: Visit) =>
  beginEdition(visit, (uid) => visit.of(uid), visit.now - minutes * 60_000);

/** The same, with a won bet in the first round and a lost one in the second. */
const withBets = (minutes: number) => (visit: Visit) => {
  // Must come first, because the edition and its rounds are read from the world and the records
  // right below.
  begunSince(minutes)(visit);
  const edition = visit.world.peak.begins;
  const { entrants, rounds } = visit.records("peakEditions").get(String(edition))!;
  visit.player.peak.toppedUp = { edition, round: 1 };
  visit.player.peak.bets = [1, 0].map((round) => {
    const { uids, winner } = rounds[round]!.fights[rounds[round]!.featured]!;
    // The first round (0) always takes the winner's side: winner 0 gives side 0, winner 1 gives
    // side 1. The second round (1) always takes the other: winner 1 gives side 0, winner 0 gives
    // side 1.
    const side = round === winner ? 0 : 1;
    return { edition, round, side, stake: 50, winner, players: uids.map((uid) => entrants[uid]!.head), isPaid: false };
  });
};

const enter =
  (tab = 0, ...taps: string[]) =>
  async (game: Player) => {
    services.enterPetPeak?.();
    const tabs = await game.see("PetPeakView/Tabs");
    await game.play(0.5);
    await game.tap(tabs.children[0]!.children[tab]!);
    await game.play(0.6);
    for (const path of taps) await game.tap(`PetPeakView/${path}`);
  };

export const views: Views = {
  PetPeakView: [
    { state: "waiting", open: enter() },
    { state: "preparing", prepare: begunSince(1), open: enter() },
    { state: "betting", prepare: begunSince(4), open: enter() },
    { state: "result", prepare: withBets(9), open: enter() },
    { state: "no bracket", open: enter(1) },
    { state: "groups", prepare: begunSince(27), open: enter(1) },
    { state: "final", prepare: begunSince(41), open: enter(1) },
    { state: "shop", open: enter(2) },
    { state: "rewards", open: enter(3) },
  ],
  PetPeakHelpView: { open: enter(0, "BtnHelp") },
  PetPeakGuessView: { prepare: begunSince(4), open: enter(0, "BtnLeft") },
  PetPeakGuessLogView: { prepare: withBets(10), open: enter(0, "BtnLog") },
  PetPeakMyMatchView: { prepare: begunSince(13), open: enter(1, "BtnMine") },
  PetPeakResultView: {
    prepare: withBets(9),
    // The pop-up is opened directly with a won result, so no phase has to end for it.
    open: async (game) => {
      await enter()(game);
      openView(ViewType.PetPeakResultView, { fightId: "", win: 1 });
    },
  },
};
