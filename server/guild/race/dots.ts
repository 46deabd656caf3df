import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { findGuild, playersIn } from "../guilds.ts";
import { isReached, raceDots } from "./replies.ts";
import type { Team } from "./state.ts";
import { scoreBoxes } from "./tables.ts";

export function pushDots(visit: Visit) {
  if (visit.player.guildId) visit.push("race:dot", raceDots(visit));
}

/** Lights the dots of a team's players when its score has passed a box since it was `before`. */
export function announceBoxes(scene: Scene, team: Team, before: number, visitOf: (uid: number) => Visit | null) {
  if (team.guest || !scoreBoxes.some((box) => box.score > before && isReached(team, box))) return;
  for (const { uid } of playersIn(findGuild(scene, team.gid)!)) {
    const visit = visitOf(uid);
    if (visit) pushDots(visit);
  }
}
