import type { IslandBlock, IslandPublic } from "#core/data/wire.ts";
import { PublicType, PublicUnlockStatus } from "../model/IslandProxy.ts";
import { levelsOf } from "../model/shopRecord.ts";
import { fromAfar } from "./farPictures.ts";
import type { Layout, LayoutNode } from "./files.ts";

/** The fields that decide how an island is drawn. */
export type IslandLook = Pick<IslandBlock, "islandIdx" | "islandBuilds" | "publics">;

/** The type of a decoration that is the shop itself. */
const mainBuilding = 2;

const decorateIsComplete = (id: number, decorate: readonly { id: number }[]) => decorate.some((done) => done.id === id);

/**
 * Whether a layout node shows in the island's current state. Its name says what it is: `build_3_4_1` is decoration 4 of
 * shop 3 in form 1, the ruin; `level_img3_2` is the whole shop after its first renovation.
 */
export function isStanding(name: string, { islandBuilds, publics }: IslandLook): boolean {
  const [id = 0, second = 0, form = 0] = (name.match(/\d+/g) ?? []).map(Number);
  const build = islandBuilds.find((build) => build.id === id);
  if (name.includes("level_img")) return build !== undefined && levelsOf(build).renovations === second - 1;
  if (name.includes("build")) {
    if (!build) return form === 1;
    const isDone = decorateIsComplete(second, build.decorate);
    return levelsOf(build).renovations < 1 && (form === 1 ? !isDone : isDone);
  }
  if (name.includes("public")) return findPublic(id, publics)?.unlock.unlock === PublicUnlockStatus.Finish;
  return true;
}

const findPublic = (id: number, publics: IslandPublic[]) => publics.find((facility) => facility.id === id);

/** The path of a node's picture; for plots and facilities it depends on their level. */
export function getPicture({ name, uuid = "" }: LayoutNode, island: IslandLook): string {
  const id = Number(/\d+/.exec(name)?.[0]);
  if (name.startsWith("fields")) return getFieldPic(id, island);
  const facility = name.startsWith("public_") && findPublic(id, island.publics);
  if (facility) return getPublicPic(facility, island.islandIdx);
  return uuid.replaceAll("\\", "/").replace(/^.*resources\//, "");
}

function getFieldPic(id: number, { islandIdx, islandBuilds }: IslandLook) {
  const isTilled = islandBuilds.some((build) => build.id === id && build.decorate.some((d) => d.type === mainBuilding));
  return `image/island${islandIdx}/1_${id}_field_${islandIdx === 1 && !isTilled ? 1 : 2}`;
}

/** How much higher a shop has become by its renovations. */
export function riseOf(id: number, records: Layout, { islandBuilds }: IslandLook): number {
  const build = islandBuilds.find((build) => build.id === id);
  const stage = build ? levelsOf(build).renovations : 0;
  const pictures = Object.values(records[`mainBuild${id}`]?.children ?? {});
  const topOf = (form: RegExp) => {
    const picture = pictures.find(({ name }) => form.test(name));
    return picture ? picture.y + picture.height * (1 - picture.anchorY) : 0;
  };
  return stage ? topOf(new RegExp(`^level_img\\d+_${stage + 1}$`)) - topOf(/^build_.*_2$/) : 0;
}

/** Benches look alike on all islands but the first, toilets on all but the last. */
function getPublicPic({ id, upgrade }: IslandPublic, island: number) {
  const home = id === PublicType.chair ? Math.min(island, 2) : id === PublicType.wc ? (island === 6 ? 6 : 1) : island;
  return `image/island${home}/public/public_${id}_${upgrade?.lvl ?? 0}`;
}

/** The pictures that the island is first drawn with, as it stands now. */
export const shownPictures = (records: Layout, island: IslandLook): string[] =>
  Object.values(records)
    .filter(({ name }) => isStanding(name, island))
    .flatMap((record) => [fromAfar(getPicture(record, island)), ...shownPictures(record.children, island)])
    .filter(Boolean);
