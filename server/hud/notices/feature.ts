/*
 * Releases notices by minutes played and keeps, per player, the highest id they have been shown.
 * Login and the `playMinute` deed work out the dot from these two numbers, and opening the list
 * moves the read id up, which puts the dot out until a higher id is released.
 */
import type { Feature } from "../../core/feature.ts";
import { flagOf } from "../../core/replies.ts";
import type { PlayerState } from "../../core/state.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { notices as allNotices } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    notices: { readId: number; minutesPlayed: number };
  }
}

const noticesFor = (player: PlayerState) =>
  allNotices.filter(({ afterMinutes = 0 }) => afterMinutes <= player.notices.minutesPlayed);

const noticeDot = ({ player }: Visit) => flagOf(noticesFor(player).some(({ id }) => id > player.notices.readId));

/** The operator's announcements. */
export const notices = {
  player: { notices: () => ({ readId: 0, minutesPlayed: 0 }) },

  login: (visit) => ({ noticeDot: noticeDot(visit) }),

  /** Lights the dot when the time played brings a new notice. */
  deed: (visit, deed, minutes) => {
    if (deed !== "playMinute") return;
    const { player } = visit;
    const before = noticesFor(player).length;
    player.notices.minutesPlayed += minutes;
    // At 119 minutes two notices are out; one more minute makes three, and id 3 is above a read id
    // of 2, so the dot is pushed. Later minutes leave the count at three and push nothing.
    if (noticesFor(player).length > before && noticeDot(visit)) visit.push("notice:dot", "");
  },

  handlers: {
    "/player/notice-show": ({ player }) => {
      const { language } = player;
      const shown = noticesFor(player);
      player.notices.readId = Math.max(0, ...shown.map(({ id }) => id));
      return {
        list: shown.map(({ title, content }) => ({
          title: textOf(title, language),
          content: textOf(content, language),
        })),
      };
    },
  },
} satisfies Feature;
