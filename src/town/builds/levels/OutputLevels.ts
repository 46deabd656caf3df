import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { syncUntilDone } from "#core/data/syncs.ts";
import type { IslandBuild } from "#core/data/wire.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getBuildById, islandData, refreshBuildInfo } from "../../model/IslandProxy.ts";
import type { OutputStep } from "../../wire.ts";

type Upgraded = Reply<"/island/upgrade-build">;

/** From here on a code is the server's own, and asking again changes nothing. */
const firstRefusal = 10;

/**
 * The output levels of one shop that the player has bought and the server has not been told of yet. Each counts at once,
 * with the figures that came with the shop's record, so that nobody waits between two taps.
 */
export class OutputLevels {
  private count = 0;
  private readonly islandId = islandData.islandIdx;
  /** The shop as the server knows it, and what the levels since then have cost and brought. */
  private known: IslandBuild | null = null;
  private cost = 0;
  private gain = 0;

  constructor(private readonly shop: number) {}

  /** The shop's record, as long as the player is on its island. */
  private get record() {
    return islandData.islandIdx === this.islandId ? getBuildById(this.shop) : null;
  }

  /** The level after those that were bought; none where only the server knows how it goes on. */
  get next(): OutputStep | undefined {
    return this.record?.next.find(([step]) => step === this.count + 1);
  }

  /** Buys the next level, which the player can pay. */
  buy() {
    const { record, next } = this;
    if (!record || !next) return;
    const [, cost, base, coins, , , price, rise, , start, end, max, , addSpeed] = next;
    this.known ??= structuredClone(record);
    this.count++;
    record.lvls[0] = (record.lvls[0] ?? 0) + 1;
    record.vals[0] = price;
    record.nextVals[0] = price + rise;
    record.speedVals[0] = base;
    record.petVals[4] = coins;
    record.stages[0] = [start, end, max];
    record.buildSpeed += addSpeed;
    record.costNum[0] = this.next?.[1] ?? record.costNum[0] ?? 0;
    // Which of the later levels bring prestige is not known here.
    record.addPrestige[0] = 0;
    this.cost += cost;
    this.gain += addSpeed;
    exchange(cost, addSpeed);
  }

  /**
   * Tells the server. `done` gets its answer, or nothing when there was nothing to tell. After a failure all stays as it
   * is, to be told another time: the server knows from which level on it is counted.
   */
  send(done: (reply?: Upgraded) => void, failed: (code: number) => void = () => {}) {
    const { shop: buildId, islandId, known, count: upgradeLvl } = this;
    if (!known) return done();
    const params = { islandId, buildId, type: "output" as const, fromLvl: known.lvls[0] ?? 0, upgradeLvl };
    const success = (reply: Upgraded) => {
      this.forget();
      if (this.record) refreshBuildInfo(reply.build);
      done(reply);
    };
    const error = (code: number) => {
      if (code >= firstRefusal) this.takeBack();
      failed(code);
    };
    HttpServer._ins.postReq(ServerMsg.island_upgrade_build, params, success, error);
  }

  /** The player leaves the shop: the server is asked until it answers. Levels that it has made true are not paid again. */
  settle(done: (reply?: Upgraded) => void) {
    syncUntilDone((ended) => {
      const answered = (reply?: Upgraded) => {
        done(reply);
        ended(true);
      };
      this.send(answered, (code) => ended(code >= firstRefusal));
    });
  }

  private takeBack() {
    const { known, record, cost, gain } = this;
    if (!known) return;
    if (record) Object.assign(record, known);
    this.forget();
    exchange(-cost, -gain);
  }

  private forget() {
    Object.assign(this, { count: 0, known: null, cost: 0, gain: 0 });
  }
}

/** Gold for income. Other replies may have changed both since the figures were made: only the difference counts. */
function exchange(cost: number, gain: number) {
  DataProxy.refreshCoinsData({ gold: LoginData.gold - cost }, true);
  DataProxy.refreshSpeed({ speed: LoginData.speed + gain }, true);
}
