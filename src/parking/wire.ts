declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** The car park of a player. */
    "/park/show": { params: { uid: number }; reply: { carBackRemain: number } };
  }
}

export {};
