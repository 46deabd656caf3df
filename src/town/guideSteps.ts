import { services } from "#core/plugins.ts";

/** Steps of the first guide that the town takes part in. */
export const firstGuide = 0;
const userInfo = 0;
export const visitor = 11;
export const visitorLeave = 12;

/** A new player still sees how it all began. */
export const isOpening = () => !(services.isGuideEnd?.(firstGuide, userInfo) ?? true);
