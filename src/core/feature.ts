import type { SocketMessage } from "./net/wire.ts";

/** How a feature plugs itself in. The core knows no feature; the app lists them all. */
export interface Feature {
  name: string;
  /** What it does with pushed messages, by their type. */
  pushes?: Record<string, (message: SocketMessage) => void>;
}

const features: Feature[] = [];

export function addFeatures(list: Feature[]) {
  features.push(...list);
}

export const findPush = (type: string) => features.find((feature) => feature.pushes?.[type])?.pushes?.[type];
