/*
 * Shows the player the news kept for their town and tracks whether it has been read. Login derives
 * a dot from the unread mark, and `/msg/show` returns the list and clears that mark, unless the
 * request is an offline one, which gets a filtered list and leaves the mark alone.
 */
import { unixTime } from "../../core/clock.ts";
import { allTownspeople } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { newsOf, sendNews } from "../../core/news.ts";
import { flag } from "../../core/params.ts";
import { flagOf } from "../../core/replies.ts";
import { isBurning } from "../../town/trouble.ts";

/** What others have done to the player's town: what `sendNews` has delivered. */
export const news = {
  // The mark alone is not enough: with an empty list the length 0 keeps the dot off.
  login: (visit) => ({ msgDot: flagOf(visit.player.news.isUnread && newsOf(visit).length) }),

  veteran: (visit) => {
    for (const from of allTownspeople(visit).slice(0, 2)) sendNews(visit, { from, content: "ui_msg7" });
  },

  handlers: {
    "/msg/show": (visit, { offline }) => {
      const { news, presence, town } = visit.player;
      const list = newsOf(visit);
      if (flag(offline)) {
        const leftAt = unixTime(presence.leftAt);
        // An attack at the very second of leaving counts: with `leftAt` 1000, one at 1000 is
        // listed, while one at 999 needs `isBurning`.
        return { list: list.filter((one) => (one.beAttackType && one.at >= leftAt) || isBurning(town, one)) };
      }
      // Stays below the offline return, or news shown only in part would count as read.
      news.isUnread = false;
      return { list };
    },
  },
} satisfies Feature;
