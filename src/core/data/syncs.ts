import { clock } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { Const } from "./Const.ts";
import { LoginData } from "./LoginData.ts";
import { isDay } from "./queries.ts";
import { refreshEnergy, refreshSpeed } from "./refreshes.ts";

type Ended = (isDone: boolean) => void;

/** Asks the server for one value anew. `ended` tells whether it has come. */
export function syncEnergy(ended?: Ended) {
  HttpServer._ins.getReq(
    ServerMsg.player_sync_energy,
    {},
    (reply) => {
      refreshEnergy(reply, true);
      ended?.(true);
    },
    () => ended?.(false),
  );
}

export function syncSpeed() {
  HttpServer._ins.getReq(ServerMsg.show_speed, {}, (reply) => refreshSpeed(reply, true));
}

export function syncCargo() {
  HttpServer._ins.getReq(ServerMsg.cargo_ship_show, {}, ({ cargoShip }) => {
    if (LoginData.island) LoginData.island.cargoShip = cargoShip;
    EventCenter.dispatchEvent(EventConst.initFreighter);
    EventCenter.dispatchEvent(EventConst.RefreshFreighterGate);
  });
}

export function syncVip(ended?: Ended) {
  HttpServer._ins.getReq(
    ServerMsg.player_sync_vip,
    {},
    ({ vipRemain }) => {
      LoginData.vipRemain = vipRemain ?? LoginData.vipRemain;
      if (LoginData.vipRemain === 0) {
        LoginData.nowAvatarFrame = 1;
        EventCenter.dispatchEvent(EventConst.RefreshVip);
      }
      ended?.(true);
    },
    () => ended?.(false),
  );
}

/** Fetches the advert that the island offers. */
export function getVideo() {
  HttpServer._ins.getReq(ServerMsg.video_get, {}, ({ video }) => {
    LoginData.video = video;
    if (video.type !== Const.video_passNight || !isDay()) EventCenter.dispatchEvent(EventConst.RefreshVideoItem);
  });
}

export function setGuide() {
  HttpServer._ins.postReq(ServerMsg.player_setGuide, { guide: LoginData.guideStep });
}

const firstPause = 5000;
const longestPause = 5 * 60_000;
const underWay = new Set<(ended: Ended) => void>();

/** For values that must not stay outdated: asks until the answer comes, with growing pauses and never twice at once. */
export function syncUntilDone(sync: (ended: Ended) => void, pause = firstPause) {
  if (underWay.has(sync)) return;
  underWay.add(sync);
  sync((isDone) => {
    if (isDone) underWay.delete(sync);
    else
      clock.after(pause, () => {
        underWay.delete(sync);
        syncUntilDone(sync, Math.min(pause * 2, longestPause));
      });
  });
}
