/*
 * Fetches parts of the player's state again and stores each reply in `LoginData`, directly or
 * through the refresh functions, so that listeners to the events read fresh values. Energy and VIP
 * share one path through `syncUntilDone`. `setGuide` goes the other way: it sends the step held in
 * `LoginData`, which must be set first.
 */
import { EventCenter } from "../EventCenter.ts";
import { ask } from "../net/ask.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { fetching, Retry } from "../net/Retry.ts";
import type { Params, Path, Reply } from "../net/wire.ts";
import { Const } from "../state/Const.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { isDay } from "./queries.ts";
import { refreshEnergy, refreshSpeed } from "./refreshes.ts";

/** Each sync re-reads one value. Energy and VIP time retry until they succeed: their count-downs wait for them. */
export function syncEnergy() {
  syncUntilDone(ServerMsg.player_sync_energy, (reply) => refreshEnergy(reply, true));
}

export function syncSpeed() {
  HttpServer._ins.getReq(ServerMsg.show_speed, {}, (reply) => refreshSpeed(reply, true));
}

export async function syncCargo() {
  const { cargoShip } = await ask(ServerMsg.cargo_ship_show, {});
  if (LoginData.island) LoginData.island.cargoShip = cargoShip;
  EventCenter.dispatchEvent(EventConst.initFreighter);
  EventCenter.dispatchEvent(EventConst.RefreshFreighterGate);
}

export function syncVip() {
  syncUntilDone(ServerMsg.player_sync_vip, ({ vipRemain, nowAvatarFrame = 1 }) => {
    LoginData.vipRemain = vipRemain ?? LoginData.vipRemain;
    // With 30 seconds left, or -1 for lifetime VIP, the frame stays and no event goes out; only 0
    // passes.
    if (LoginData.vipRemain !== 0) return;
    LoginData.nowAvatarFrame = nowAvatarFrame;
    EventCenter.dispatchEvent(EventConst.RefreshVip);
  });
}

/** Fetches the advert that the island offers. */
export function getVideo() {
  HttpServer._ins.getReq(ServerMsg.video_get, {}, ({ video }) => {
    LoginData.video = video;
    // A `video_passNight` offer that arrives by day is stored without an event.
    if (video.type !== Const.video_passNight || !isDay()) EventCenter.dispatchEvent(EventConst.RefreshVideoItem);
  });
}

export function setGuide() {
  HttpServer._ins.postReq(ServerMsg.player_setGuide, { guide: LoginData.guideStep });
}

const retries = new Map<Path, Retry>();

function syncUntilDone<P extends Path>(path: P, onReply: (reply: Reply<P>) => void) {
  // A path keeps its first `Retry` and that call's `onReply`; later callbacks are dropped, so they
  // must not capture anything specific to their call.
  const retry = retries.get(path) ?? new Retry(fetching(path, {} as Params<P>, onReply));
  retries.set(path, retry);
  retry.start();
}
