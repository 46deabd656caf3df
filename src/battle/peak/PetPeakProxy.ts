/*
 * Keeps the tournament's shared record, `Data`, and the requests that fill it. Full replies go
 * through `takeTournament`, which merges them before it dispatches its events, so listeners that
 * read `Data` find the new values. `refreshData` merges without telling anyone. `Data` is changed
 * in place and not replaced, so references to it stay current.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { served } from "#core/data/served.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ask } from "#core/net/ask.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { PetPeakData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** True when a round has just begun. */
    PetPeakDataSync: boolean;
  }
}

/**
 * `Data` starts with status 0, which matches none of these until the first reply is merged.
 */
export const PeakStatus = { waiting: 1, preparing: 2, betting: 3, result: 4 } as const;

export const peakImages = "image/miniGames/petPeak/";

const Data: PetPeakData = {
  statusInfo: { status: 0, remain: 0 },
  join: 0,
  joinRankLimit: 0,
  petPeakCoin: 0,
  petPeakGuessCoin: 0,
  guess: 0,
  winCoin: 0,
  backCoin: 0,
  level: 0,
  levelName: "",
  levelLimit: 0,
  fightId: "",
  guessList: [],
  is8: 0,
  peakList64: [],
  peakList8: null,
  players: {},
  exchangeList: [],
  rankRewards: [],
};

export const petPeak = {
  Data,
  phaseEnd: new Deadline(),
  /** What the round's bet has brought. The result pop-up zeroes it in `Data`, but the bets tab goes on showing it. */
  payout: { winCoin: 0, backCoin: 0 },
};

/** What the tournament's view reads again after an absence. */
export const tournament = served("/pet-peak/show", { getPlayers: 1 });

/**
 * Fields that the reply leaves out keep their values. Without `statusInfo` the deadline and the
 * payout stay as they are too, so a reply that brings only coins neither restarts the clock nor
 * wipes the round's payout.
 */
export function refreshData(reply: Partial<PetPeakData>) {
  Object.assign(Data, reply);
  if (!reply.statusInfo) return;
  petPeak.phaseEnd.set(reply.statusInfo.remain, reply);
  petPeak.payout = { winCoin: Data.winCoin, backCoin: Data.backCoin };
}

/**
 * Pass only the dots that change: a key that is present but undefined would overwrite the stored
 * flag.
 */
export function setDots(dots: { guessDot?: Flag; exchangeDot?: Flag }) {
  const block = LoginData.activity.petPeak;
  if (block) Object.assign(block, dots);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

export async function enterAct() {
  takeTournament(await ask("/pet-peak/show", { getPlayers: 1 }));
  return openView(ViewType.PetPeakView);
}

/** Takes the whole record and redraws the tabs. */
export function takeTournament(reply: Reply<"/pet-peak/show">, isRoundStart = false) {
  refreshData(reply);
  EventCenter.dispatchEvent(EventConst.PetPeakDataSync, isRoundStart);
  EventCenter.dispatchEvent(EventConst.PetPeakRefreshGuessCoins);
  setDots({ guessDot: reply.guessDot, exchangeDot: reply.exchangeDot });
}

/** Fetches the phase that has just begun. */
export function syncData(getPlayers: Flag, ended: (isDone: boolean) => void) {
  HttpServer._ins.getReq(
    ServerMsg.pet_peak_show,
    { getPlayers },
    (reply) => {
      // Settles the old phase before `takeTournament` dispatches the event on which `PetPeakView`
      // sets its deadline for the new one.
      ended(true);
      takeTournament(reply, reply.statusInfo.status === PeakStatus.betting);
      // Reads the merged `Data`, so coins that were merely returned count too: `winCoin` 0 with
      // `backCoin` 50 opens the result.
      if (Data.winCoin > 0 || Data.backCoin > 0) openView(ViewType.PetPeakResultView, featuredFight());
    },
    () => ended(false),
  );
}

/** The round's featured fight, as its left side sees it. */
export const featuredFight = () => ({ fightId: Data.fightId, win: Data.guessList[0]?.win ?? 0 });

/** Replays a fight. */
export async function PetPeakShowHistory(fightId: string, win: number, fromMyHistory: Flag = 0) {
  // The player's own record moves into `my` as `player`, while `enemyPlayer` passes on beside
  // `enemy` untouched.
  const { my, myPlayer, ...fight } = await ask("/pet-peak/show-fight-detail", { fightId, fromMyHistory });
  openView(ViewType.PetSmashBattleView, { ...fight, my: { ...my, player: myPlayer }, success: win, isRecord: true });
}
