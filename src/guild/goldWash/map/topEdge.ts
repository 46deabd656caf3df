import { Global } from "#core/state/Global.ts";

/** How far the map's upper controls keep from the screen's edge, to stay below a notch. */
export const topEdge = () => (Global.isNotchMobile ? 70 : 0);
