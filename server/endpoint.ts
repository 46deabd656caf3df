import type { AnyReply, Params, Path, Reply } from "#core/net/wire.ts";
import type { GameServer } from "./server.ts";
import type { PlayerState } from "./state.ts";

/** What a request carries: texts, as the wire does. Nothing in it is to be trusted. */
export type Received<P extends Path> = { [K in keyof Params<P>]?: string };

export interface Call<P extends Path> {
  server: GameServer;
  player: PlayerState;
  params: Received<P>;
}

export type Handlers = { [P in Path]?: (call: Call<P>) => Reply<P> & AnyReply };

/** Ends a request with a message for the player; what the handler has changed before it stays. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 1,
  ) {
    super(message);
  }
}
