import { LoginData } from "#core/state/LoginData.ts";

/** Banners show from a video score on; never when no threshold is set. */
export const isBannerEarned = (needed: string) => LoginData.videoScore >= Number.parseInt(needed, 10);
