import { services } from "#core/plugins.ts";

/** Steps of the first guide that the town takes part in. */
export const firstGuide = 0;
const userInfo = 0;
export const visitor = 11;
export const visitorLeave = 12;

/** Whether the opening story is still running. */
export const isOpening = () => !(services.isGuideEnd?.(firstGuide, userInfo) ?? true);
