/*
 * Adds the parking view and two parking events to the shared feature types.
 */
import type { Reply, SocketMessage } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    ParkingView: Reply<"/park/show">;
  }
  interface Events {
    SPEED_UP_START: undefined;
    RefreshParkingSite: SocketMessage;
  }
}
