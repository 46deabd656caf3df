import type { Feature } from "#core/feature.ts";
import { lightPlace } from "../guild.ts";

/** One task a day for each member. */
export const guildTasks: Feature = {
  name: "guildTasks",
  pushes: { "guild:dot-task": () => lightPlace("task") },
};
