import { isPublic } from "../model/IslandProxy.ts";

/** The node name of a shop or facility on the island. */
export const nodeOf = (id: number) => (isPublic(id) ? `public_${id}` : `mainBuild${id}`);
