import { LoginData } from "#core/data/LoginData.ts";

/** Banners are for players who watch videos; without a score to reach there are none. */
export const isBannerEarned = (needed: string) => LoginData.videoScore >= Number.parseInt(needed, 10);
