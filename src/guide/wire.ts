declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Keeps a whole number for the client: progress of guides by 10000 + guide number, and the like. */
    "/player/set-client-data": { params: { key: number; val: number } };
  }
}

export {};
