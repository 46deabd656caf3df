import type { Head } from "#core/data/wire.ts";
import type { NewsEntry } from "#hud/news/wire.ts";
import { newsFeed } from "../hud/news/tables.ts";
import { dayLength, unixTime } from "./clock.ts";
import { headOf } from "./directory.ts";
import { type TextKey, type TextParam, withoutMarkup } from "./texts.ts";
import { isTownsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

/** The client's numbers for what can be done to a town. */
const harms = { attack: 1, steal: 2, ad: 3, wanted: 4 };

export interface News {
  /** Who did it. Their name fills `{1}`. */
  from: Head;
  content: TextKey;
  /** For `{2}` and on. */
  params?: TextParam[];
  /** News of harm is also listed with the offline income. */
  harm?: keyof typeof harms;
  /** The gold that the harm has cost. */
  loss?: number;
  /** When it happened, if not now. */
  at?: number;
}

declare module "./state.ts" {
  interface PlayerParts {
    /** Newest first. */
    news: { isUnread: boolean; list: NewsEntry[] };
  }
}

const wireParam = (param: TextParam) =>
  typeof param === "object"
    ? { val: param.key, isKey: true }
    : { val: typeof param === "string" ? withoutMarkup(param) : param, isKey: false };

export const newsOf = ({ player, now }: Visit) =>
  player.news.list.filter(({ at }) => at * 1000 > now - newsFeed.days * dayLength);

/** The gold that each kind of harm has cost the player during their last absence. */
export function harmsWhileAway({ player: { news, presence } }: Visit) {
  const since = presence.leftAt ? unixTime(presence.leftAt) : Number.POSITIVE_INFINITY;
  const lostTo = (type: number) =>
    news.list
      .filter(({ at, beAttackType }) => at >= since && beAttackType === type)
      .reduce((sum, { loss = 0 }) => sum + loss, 0);
  return { attack: lostTo(harms.attack), steal: lostTo(harms.steal), ad: lostTo(harms.ad) };
}

export const newsEntry = ({ now }: Visit, { from, content, params = [], harm, loss, at = now }: News): NewsEntry => ({
  ...headOf(from),
  content,
  params: [from.name, ...params].map(wireParam),
  at: unixTime(at),
  beAttackType: harm ? harms[harm] : 0,
  ...(loss && { loss }),
});

/** Tells a player what somebody has done to them, and lights their dot. Townspeople get none. */
export function sendNews(visit: Visit, news: News) {
  const { player } = visit;
  if (isTownsperson(player.uid)) return;
  const entry = newsEntry(visit, news);
  const list = [entry, ...newsOf(visit)].sort((a, b) => b.at - a.at).slice(0, newsFeed.size);
  player.news = { isUnread: true, list };
  visit.push("msg:dot", "", news.from.uid);
}
