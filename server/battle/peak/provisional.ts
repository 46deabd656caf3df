/*
 * Ranks everybody by pet score alone, without regard to league stars.
 */
import { everybody } from "../../core/directory.ts";
import { rank } from "../../core/ranking.ts";
import type { Scene } from "../../core/turn.ts";

export const leagueStandings = (scene: Scene) => rank(everybody(scene), ({ petScore }) => petScore);
