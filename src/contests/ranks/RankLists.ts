import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { PetScoreType, RankType, ScoreType } from "./RankZoneM.ts";
import type { RankZoneReply } from "./wire.ts";

const paths = { zone: ServerMsg.rank_zone_show, total: ServerMsg.rank_total_show } as const;

/** The list that a ranking view shows, and a cache of those it has shown. It begins with the zone's. */
export class RankLists<Score extends ScoreType | PetScoreType> {
  rankType: RankType = "zone";
  private cache = new Map<string, RankZoneReply>();

  constructor(
    public scoreType: Score,
    public reply: RankZoneReply,
    /** `onFail` should select the current list's tabs again. */
    private callbacks: { onChange: () => void; onFail: () => void },
  ) {
    this.cache.set(`zone ${scoreType}`, reply);
  }

  /** Changes to another list, and fetches it first unless it is cached. */
  select({ rankType = this.rankType, scoreType = this.scoreType }: { rankType?: RankType; scoreType?: Score }) {
    const key = `${rankType} ${scoreType}`;
    const show = (reply: RankZoneReply) => {
      this.cache.set(key, reply);
      Object.assign(this, { rankType, scoreType, reply });
      this.callbacks.onChange();
    };
    const cached = this.cache.get(key);
    if (cached) show(cached);
    else HttpServer._ins.getReq(paths[rankType], { type: scoreType }, show, this.callbacks.onFail);
  }
}
