import type { AnyReply, Reply } from "#core/net/wire.ts";

/** Nobody reviews a client of ours, and there is no store to send players to, until `/dev/config` says so. */
export const startConfig: Reply<"/get-config"> & AnyReply = {};
