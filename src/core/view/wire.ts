/** Another player, as their card shows them; whoever draws the card declares its fields. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the card
export interface PlayerCard {}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/friend/show-player": { params: { fid: number }; reply: PlayerCard };
  }
}
