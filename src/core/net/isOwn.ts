import { LoginData } from "../data/LoginData.ts";
import type { SocketMessage } from "./wire.ts";

/** Whether a message tells of what the player has done. */
export const isOwn = ({ fromUid }: SocketMessage) => fromUid === LoginData.uid;
