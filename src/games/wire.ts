/*
 * Merges the slingshot's activity, request and pushes into the core's interfaces, for types only.
 * The import makes this a module, so `declare module` extends the existing declarations instead of
 * replacing them.
 */
import type { Flag } from "#core/data/wire.ts";

declare module "#core/data/wire.ts" {
  interface Activities {
    slingshot?: { beginRemain: number; endRemain: number; bags?: number[] };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/slingshot/show": {
      reply: {
        dot: Flag;
        /** The free stones are still to be explained. */
        guide: Flag;
      };
    };
  }

  interface Pushes {
    "slingshot:attack": { ownerId: number; idx: number; canAttackCnt: number };
    "slingshot:refresh": { quality: number; canAttackCnt: number };
  }
}
