import type { Feature } from "../../server/core/feature.ts";
import { createPlayer } from "../../server/core/playerKinds.ts";
import type { Visit } from "../../server/core/visit.ts";
import { GameServer } from "../../server/web/server.ts";
import type { Way } from "./ways.ts";

/** A server with an empty world of its own in memory, on a free port and with the client's time. */
export class TestServer extends GameServer {
  /** `onPaid` hears what players pay. */
  constructor(
    time: () => number,
    onFault: (error: unknown) => void,
    seed = 1,
    onPaid = (_uid: number, _key: string, _amount: number) => {},
  ) {
    const hear: Feature = {
      deed: ({ player }, deed, amount) => {
        const [kind, key = ""] = deed.split(":");
        if (kind === "spend") onPaid(player.uid, key, amount);
      },
    };
    super({ port: 0, seed, time, onFault, testPayment: true, extraFeatures: [hear] });
    this.channel.pause = 0;
  }

  /** Creates the veteran that a way starts with. With the token of a running client, that client can go on here. */
  prepare({ prepare }: Way, uid: number, token: string, language: string) {
    createPlayer(this.game, uid, "veteran");
    this.game.visit(uid, (visit: Visit) => {
      Object.assign(visit.player, { token, language });
      prepare?.(visit);
    });
  }

  isPresent(uid: number) {
    return [...this.present()].includes(uid);
  }
}
