import { LoginData } from "#core/data/LoginData.ts";
import { formatTime } from "#core/utils/times.ts";

/** How long the trader stays, in hours, minutes and seconds. */
export const timeLeft = () => formatTime(LoginData.passBusiness.endRemain * 1000, true, true);
