import { LoginData } from "../state/LoginData.ts";

/** Lifetime VIP counts only while payments are switched on. */
export const isVip = () => LoginData.vipRemain > 0 || isForeverVip();

/** The holder of the life card, who gets twice what an advert brings. */
export const isForeverVip = () => LoginData.vipRemain === -1 && Boolean(LoginData.paid?.switch);

/** Whether what an advert would bring comes without it: for a VIP always, for others while they have video cards. */
export const skipsAdverts = () => isVip() || LoginData.videoCard > 0;
