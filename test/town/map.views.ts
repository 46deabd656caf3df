import type { Views } from "../driver/ways.ts";

export const views: Views = { MapView: { taps: ["m_map"] } };
