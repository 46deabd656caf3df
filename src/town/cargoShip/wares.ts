import type { Cargo } from "#core/data/wire.ts";
import { CargoStatus } from "../rules/statuses.ts";

/** A ware that needs more prestige shows as a closed crate. */
export const pictureOf = ({ status, icon }: Cargo) =>
  `image/freighter/freighter_icon${status === CargoStatus.needsPrestige ? "" : icon}`;

/** The shop that a ware is for; null for wood. */
export function shopOf({ rewardType }: Cargo) {
  const [, islandId, idx] = /goods(\d+)_(\d+)/.exec(rewardType) ?? [];
  return idx ? { islandId: Number(islandId), idx: Number(idx) } : null;
}
