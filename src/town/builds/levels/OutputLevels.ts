import { unsent } from "#core/data/freshness.ts";
import { mayHaveActed, rereadState } from "#core/data/intake.ts";
import type { IslandBuild } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Retry } from "#core/net/Retry.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { sumBy } from "#core/utils/numbers.ts";
import { guard } from "#engine";
import { buildsReplaced, getBuildById, islandData, refreshBuildInfo } from "../../model/IslandProxy.ts";
import { levelsOf } from "../../model/shopRecord.ts";
import type { OutputStep, Stage } from "../../wire.ts";

type Upgraded = Reply<"/island/upgrade-build">;

const named = (step: OutputStep) => {
  const [, cost, base, coins, endsStage, , price, nextRise, , start, end, max, goal, addPrestige, addSpeed] = step;
  const stage: Stage = [start, end, max];
  return { cost, base, coins, endsStage, price, nextRise, stage, goal, addPrestige, addSpeed };
};

/** The instances that hold unsent levels. */
const pending = new Set<OutputLevels>();

/**
 * The output levels of one shop that were bought but not sent yet. Each applies at once, from the figures in the shop's
 * record, so that taps never wait for the server.
 */
export class OutputLevels {
  private count = 0;
  private readonly islandId = islandData.islandIdx;
  /** The shop as the server knows it, and the costs and gains of the unsent levels. */
  private known: IslandBuild | null = null;
  /** The record that shows these levels. */
  private raised: IslandBuild | null = null;
  private cost = 0;
  private gain = 0;

  constructor(private readonly shop: number) {}

  /** The instance for a shop of the current island, with any levels that an earlier visit could not send. */
  static of(shop: number) {
    const isSame = (levels: OutputLevels) => levels.shop === shop && levels.islandId === islandData.islandIdx;
    return [...pending].find(isSame) ?? new OutputLevels(shop);
  }

  /** The shop's record, as long as the player is on its island. */
  private get record() {
    return islandData.islandIdx === this.islandId ? getBuildById(this.shop) : null;
  }

  /** The next level; undefined when the record's table of coming levels is used up. */
  get next() {
    const step = this.record?.next.find(([step]) => step === this.count + 1);
    return step && named(step);
  }

  /** Buys the next level. The caller has checked the price. */
  buy() {
    this.changeTotals(() => this.raise());
  }

  private raise() {
    const { record, next } = this;
    if (!record || !next) return;
    const { cost, base, coins, price, nextRise, stage, addSpeed } = next;
    const known = this.known ?? structuredClone(record);
    record.lvls[0] = levelsOf(record).output + 1;
    record.vals[0] = price;
    record.nextVals[0] = price + nextRise;
    record.petWorth *= base / (record.speedVals[0] || base);
    record.speedVals[0] = base;
    record.petVals[4] = coins;
    record.stages[0] = stage;
    record.buildSpeed += addSpeed;

    // Only now: a damaged record has thrown above, and must not be kept as the one to send from.
    this.known = known;
    this.raised = record;
    this.count++;
    this.cost += cost;
    this.gain += addSpeed;
    pending.add(this);
    buildsReplaced.on(this.rebase);
    record.costNum[0] = this.next?.cost ?? record.costNum[0] ?? 0;
    record.addPrestige[0] = this.next?.addPrestige ?? 0;
    record.addSpeeds[0] = this.next?.addSpeed ?? 0;
    // One more place brings a share of what the others earn.
    record.addSpeeds[1] = Math.round(((known.addSpeeds[1] ?? 0) * record.buildSpeed) / known.buildSpeed);
  }

  /** A re-read has replaced the record: the levels that the server does not have yet are put on top of the new one. */
  private rebase = () => {
    const { record, known, count } = this;
    if (!record || !known || record === this.raised) return;
    const missing = Math.min(count, levelsOf(known).output + count - levelsOf(record).output);
    this.changeTotals(() => {
      this.forget();
      for (let level = 0; level < missing; level++) this.raise();
    });
    // The server has charged the other levels, but the reply with the record may have brought no totals.
    if (missing < count) rereadState();
  };

  /**
   * Sends the levels. `done` gets the reply, or nothing if there were none. After a failure they stay pending;
   * resending is safe, since the request names the level that it starts from.
   */
  send(done: (reply?: Upgraded) => void, failed: (code: number) => void = () => {}) {
    const { shop: buildId, islandId, known, count: upgradeLvl } = this;
    if (!known) return done();
    const params = { islandId, buildId, type: "output" as const, fromLvl: levelsOf(known).output, upgradeLvl };
    const success = (reply: Upgraded) => {
      // The reply's totals include these levels; the caller takes them.
      this.forget();
      OutputLevels.sumUnsent();
      if (this.record) refreshBuildInfo(reply.build);
      done(reply);
    };
    const error = (code: number) => {
      if (!mayHaveActed(code)) this.takeBack();
      failed(code);
    };
    HttpServer._ins.postReq(ServerMsg.island_upgrade_build, params, success, error);
  }

  /** For leaving the shop: retries until the server replies. Levels that it has applied are not paid again. */
  settle(done: (reply?: Upgraded) => void) {
    new Retry((ended) => {
      const answered = (reply?: Upgraded) => {
        done(reply);
        ended(true);
      };
      this.send(answered, (code) => ended(!mayHaveActed(code)));
    }).start();
  }

  private takeBack() {
    const { known, record } = this;
    if (!known) return;
    if (record) Object.assign(record, known);
    this.changeTotals(() => this.forget());
  }

  private forget() {
    Object.assign(this, { count: 0, known: null, raised: null, cost: 0, gain: 0 });
    pending.delete(this);
    buildsReplaced.off(this.rebase);
  }

  /** Runs a change of the unsent levels, and moves the player's gold and income by the difference that it makes. */
  private changeTotals(change: () => void) {
    const { cost, gain } = this;
    // A damaged record may end the change halfway; the totals must still match what is left.
    guard(change);
    const gold = cost - this.cost;
    const speed = this.gain - gain;
    OutputLevels.sumUnsent();
    DataProxy.refreshCoinsData({ gold: LoginData.gold + gold }, true);
    DataProxy.refreshSpeed({ speed: LoginData.speed + speed }, true);
  }

  /** Summed anew each time, so that a damaged figure ends with its levels. */
  private static sumUnsent() {
    unsent.gold = -sumBy([...pending], ({ cost }) => cost);
    unsent.speed = sumBy([...pending], ({ gain }) => gain);
  }
}
