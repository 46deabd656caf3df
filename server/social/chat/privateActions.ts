import type { Reply } from "#core/net/wire.ts";
import type { Received } from "../../core/feature.ts";
import type { Visit } from "../../core/visit.ts";
import { giftActions } from "../gifts/actions.ts";

type Path = "/chat/send-private-msg";
export type PrivateAction = (visit: Visit, partner: Visit, params: Received<Path>) => Reply<Path>;

/** What a private request with a `type` does: making, revoking and accepting offers. Other types are refused. */
export const privateActions: Partial<Record<number, PrivateAction>> = { ...giftActions };
