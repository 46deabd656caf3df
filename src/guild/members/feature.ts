import type { Feature } from "#core/feature.ts";
import { lightPlace, setGuildDot } from "../guild.ts";

/** Who is in the guild, with which post, and who wants to join. */
export const guildMembers: Feature = {
  name: "guildMembers",
  pushes: {
    "guild:dot-member": () => lightPlace("member"),
    "guild:verify": {
      content: { memberDot: "number?" },
      run: ({ memberDot }) => setGuildDot("member", memberDot ?? 0),
    },
  },
};
