import type { Flag } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** The seconds until the car park opens. */
    "/park/get-time": { reply: { status: number; beginRemain: number } };
    /** The car park of a player. */
    "/park/show": { params: { uid: number }; reply: { carBackRemain: number } };
  }

  interface Pushes {
    /** Whose car park has changed. */
    "park:refresh": number;
    "park:dot": "";
  }
}

declare module "#core/data/wire.ts" {
  interface Activities {
    park?: { beginRemain: number; endRemain: number; carBackRemain: number; dot: Flag };
  }
}
