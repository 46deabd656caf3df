/*
 * Passes the game's calls on to the `dyb` object of the host and turns its replies into the
 * callbacks that the callers hand in.
 */
import { answer } from "../host/answer.ts";
import type { HostPayment, QQHost } from "../host/MiniGameHost.ts";
import { HostApi, type VideoEvents } from "./HostApi.ts";

export class QQAPI extends HostApi<QQHost> {
  login(): Promise<{ user: { openid: string; sign: string } }> {
    return this.host.dyb.getDybUserInfo();
  }

  /** Every new player needs a role on the host. */
  createRole(uid: number) {
    answer(this.host.dyb.createRole({ server_id: 1, server_name: "server1", nickname: String(uid) }));
  }

  submitOrder(payment: HostPayment, success: () => void, fail: () => void) {
    // Code 1 alone means success; any other code takes the failure path.
    this.host.dyb.submitOrder(payment, ({ code }) => (code === 1 ? success() : fail()));
  }

  createRewardedVideoAd(unit: string, events: VideoEvents) {
    this.host.dyb.createVideoAd(unit, ({ state, isEnded }) => {
      // A missing `isEnded` reaches the listener as false, so the advert does not count as watched
      // to the end.
      if (state === "close") events.onClose({ isEnded: Boolean(isEnded) });
      else if (state === "error") events.onError({ state });
      // Any other event means that the advert is starting.
      else events.onPlay();
    });
  }
}
