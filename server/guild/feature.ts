import type { Feature } from "../core/feature.ts";

declare module "../core/directory.ts" {
  interface Profile {
    /** Empty without a guild. */
    guildName: string;
    guildId: number;
  }
}

declare module "../core/state.ts" {
  interface PlayerParts {
    /** 0 without a guild. Those who have the same share a chat channel. */
    guildId: number;
  }
}

/** Guilds and their contests. There are none yet. */
export const guild = {
  player: { guildId: () => 0 },
  profile: {
    guildName: { of: () => "", typical: () => "" },
    guildId: { of: ({ player }) => player.guildId, typical: () => 0 },
  },

  login: () => ({
    guild: {
      gid: 0,
      name: "",
      guildEnterDot: 0,
      guildTaskDot: 0,
      joinPrestigious: [0, 100, 500, 1000, 2000],
      recommendRemain: 0,
      recommendPro: 0,
      slotList: [],
    },
    race: { icon: "", val: 0, nowVal: 0, raceDot: [0, 0, 0] },
    setMemberAutoQuit: [{ id: 1, des: "不限" }],
    setRaceAcceptLimit: [{ id: 1, des: "不限" }],
  }),
} satisfies Feature;
