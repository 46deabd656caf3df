import { Served, Shows } from "#core/data/served.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { type Component, use } from "#engine";
import type { PetScoreType, RankType, ScoreType } from "./RankZoneM.ts";
import type { RankZoneReply } from "./wire.ts";

const paths = { zone: ServerMsg.rank_zone_show, total: ServerMsg.rank_total_show } as const;

/** The list that a ranking view shows, and those that it has shown before. It begins with the zone's. */
export class RankLists<Score extends ScoreType | PetScoreType> {
  rankType: RankType = "zone";
  private known = new Map<string, Served<RankZoneReply>>();
  private shown: Shows<RankZoneReply>;

  constructor(
    owner: Component,
    public scoreType: Score,
    public reply: RankZoneReply,
    /** `onChange` is also called when the list has been read anew; `onFail` should select the current list's tabs again. */
    private callbacks: { onChange: () => void; onFail: () => void },
  ) {
    this.shown = owner.node.addComponent(use(Shows<RankZoneReply>));
    this.follow(this.rankType, scoreType, reply);
  }

  /** Changes to another list, and fetches it first unless it is known. */
  select({ rankType = this.rankType, scoreType = this.scoreType }: { rankType?: RankType; scoreType?: Score }) {
    const show = (reply: RankZoneReply) => {
      this.follow(rankType, scoreType, reply);
      this.callbacks.onChange();
    };
    const known = this.known.get(`${rankType} ${scoreType}`)?.value;
    if (known) show(known);
    else HttpServer._ins.getReq(paths[rankType], { type: scoreType }, show, this.callbacks.onFail);
  }

  private follow(rankType: RankType, scoreType: Score, reply: RankZoneReply) {
    const key = `${rankType} ${scoreType}`;
    const record = this.known.get(key) ?? new Served(paths[rankType], { type: scoreType }, reply);
    this.known.set(key, record);
    Object.assign(this, { rankType, scoreType, reply });
    this.shown.follow(record, (newer) => {
      this.reply = newer;
      this.callbacks.onChange();
    });
  }
}
