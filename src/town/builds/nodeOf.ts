import { isPublic } from "../model/IslandProxy.ts";

/** The name of the node that a shop or a facility is on the island. */
export const nodeOf = (id: number) => (isPublic(id) ? `public_${id}` : `mainBuild${id}`);
