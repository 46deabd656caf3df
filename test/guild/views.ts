import type { Views } from "../driver/ways.ts";

export const views: Views = {
  GuildMainView: { goto: "guild" },
};
