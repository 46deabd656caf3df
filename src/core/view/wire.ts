/** Another player's card; the feature that draws it declares the fields. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the card
export interface PlayerCard {}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/friend/show-player": { params: { fid: number }; reply: PlayerCard };
  }
}
