import type { OfflineInfo } from "#core/data/wire.ts";

/** The picture of what the town has been through. */
export function sceneOf({ burnt, steal, ad, attack }: OfflineInfo) {
  const scene = burnt.length ? "burnt" : steal + ad + attack > 0 ? "raided" : "calm";
  return `image/offline/${scene}`;
}
