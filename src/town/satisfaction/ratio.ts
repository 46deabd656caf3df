import { islandData } from "../model/IslandProxy.ts";

/** The island's content visitors in percent; null while there have been no visitors. */
export function satisfactionPercent(): number | null {
  const [content = 0, others] = islandData.satisfaction;
  return others === undefined || content + others === 0 ? null : (content * 100) / (content + others);
}
