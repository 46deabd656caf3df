/*
 * Checks once a second whether a buff or a supply of goods has run out, and if so reads the town's
 * speeds from the server. `isReading` holds further checks back until `take` has stored the reply,
 * which replaces the ended records. Then the shops' items are told to refresh.
 */
import { secondsLeft } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { fetching, Retry } from "#core/net/Retry.ts";
import { unasked } from "#core/net/unasked.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { UIView } from "#core/view/UIView.tsx";
import { IslandPart } from "../island/IslandPart.ts";
import { islandData } from "../model/IslandProxy.ts";
import type { Boosts } from "../wire.ts";
import { takeBoosts } from "./takeBoosts.ts";

/**
 * Zero or undefined means that no time was set, which is not an end. A record set to 60 seconds
 * counts as ended only when `secondsLeft` gives 0.
 */
const hasEnded = (seconds: number | undefined, record: object) => Boolean(seconds && !secondsLeft(seconds, record));

/** Re-reads the town's income when a buff has ended or a crate of goods is used up. */
export class BoostEnds extends IslandPart {
  /**
   * The island is looked up when the callback runs, not when this field is made, so the request
   * names the island current at that time.
   */
  private readonly reread = new Retry(
    (ended) => fetching(ServerMsg.show_speed, { islandId: islandData.islandIdx }, (reply) => this.take(reply))(ended),
    this,
  );
  /**
   * Without it, each tick before the reply would find the same ended record and start another
   * read.
   */
  private isReading = false;

  override onLoad() {
    this.schedule(() => this.check(), 1);
  }

  private check() {
    // An open view may be working on the shops' records.
    if (this.isReading || !this.island.isBuilt || !UIView._ins.isHideAllView()) return;
    const { goods } = LoginData;
    this.isReading =
      islandData.islandBuffs.some((buff) => hasEnded(buff.islandBuffRemain, buff)) ||
      goods.list.some((crates) => hasEnded(crates.remain, crates)) ||
      hasEnded(goods.elsewhere, goods);
    if (this.isReading) unasked(() => this.reread.start());
  }

  private take(reply: Boosts) {
    // Checks may go on from here; they will use the records that `takeBoosts` puts in place below.
    this.isReading = false;
    DataProxy.refreshSpeed(reply, true);
    takeBoosts(reply);
    // Comes after `takeBoosts`, so that listeners find the new records.
    for (const { id } of islandData.islandBuilds) EventCenter.dispatchEvent(EventConst.RefreshFreighterShopItem, id);
  }
}
