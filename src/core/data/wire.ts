/** The player as the server knows them. */
export interface PlayerRecord {
  uid: number;
  token: string;
  name: string;
  gold: number;
  loginDot: number[];
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/basic/login": { params: { user_id: string; token: string; language: string }; reply: PlayerRecord };
  }
  interface Pushes {
    "msg:dot": string;
  }
}
