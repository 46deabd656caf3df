import { LoginData } from "../state/LoginData.ts";
import type { SocketMessage } from "./wire.ts";

/** Whether the player is the sender of a push. */
export const isOwn = ({ fromUid }: SocketMessage) => fromUid === LoginData.uid;
