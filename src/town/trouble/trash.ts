import type { Head, PastedAd, Rubbish } from "#core/data/wire.ts";
import { islandData } from "../model/IslandProxy.ts";
import { levelsOf } from "../model/shopRecord.ts";

/** Damage or litter that others have left in the town. */
export type TrashEntry =
  | (Rubbish & { type: 1; buildId: number })
  | (PastedAd & { type: 2 })
  /** From 3 on, by the kind of the damage. */
  | { type: number; buildId: number; lvl: number; fixGold: number; status: number; attackPlayer: Head | null };

interface Building {
  id: number;
  status: number;
  repairTime: number;
  fixGold: number;
  attackPlayer: Head | null;
}

/** A building that is broken and not under repair. */
const damageOf = ({ id, status, repairTime, fixGold, attackPlayer }: Building, lvl: number): TrashEntry[] =>
  status && !repairTime ? [{ type: status + 2, buildId: id, lvl, fixGold, status, attackPlayer }] : [];

/** All that is to be cleared and repaired, the worst first. */
export function getNowTrash(): TrashEntry[] {
  const { islandBuilds, publics, beAd } = islandData;
  const list = [
    ...islandBuilds.flatMap((build) => [
      ...build.rubbishes.map((heap) => ({ ...heap, type: 1 as const, buildId: build.id })),
      ...damageOf(build, levelsOf(build).renovations),
    ]),
    ...publics.flatMap((facility) => damageOf(facility, facility.unlock.unlock)),
    ...beAd.map((ad) => ({ ...ad, type: 2 as const })),
  ];
  return list.sort((one, other) => other.type - one.type);
}
