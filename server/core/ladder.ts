import type { Rewards } from "#core/data/wire.ts";
import { currentRoundId, type Schedule } from "./calendar.ts";
import { byId } from "./params.ts";
import { type ClaimState, checkReady } from "./tasks.ts";
import type { Visit } from "./visit.ts";
import { sumRewards } from "./wallet.ts";

export type Track = "free" | "paid";

/** A level of a pass, or a box on a bar. */
export interface Step {
  id: number;
  /** The total score that reaches it. */
  need: number;
  free?: Rewards;
  paid?: Rewards;
}

export interface LadderOptions {
  /** Score, claims and purchase are reset with each of its rounds. */
  schedule?: Schedule;
  /** With the paid track bought, it is reset only after its last step has been reached. */
  outlastsRoundIfPaid?: boolean;
}

interface Climb {
  round: number;
  score: number;
  isPaid: boolean;
  /** Ids of steps. */
  claimed: Record<Track, number[]>;
}

declare module "./state.ts" {
  interface PlayerParts {
    ladders: Record<string, Climb>;
  }
}

const tracks: Track[] = ["free", "paid"];

function stateOf({ score, isPaid, claimed }: Climb, step: Step, track: Track): ClaimState {
  if (claimed[track].includes(step.id)) return "claimed";
  return step[track] && score >= step.need && (track === "free" || isPaid) ? "ready" : "locked";
}

/** A step as the client's passes show it, with the paid track first. */
export const passRow = ({ id, need, paid = {}, free = {}, state }: Step & { state: Record<Track, ClaimState> }) => ({
  id,
  needScore: need,
  got: [Number(state.paid === "claimed"), Number(state.free === "claimed")] as [paid: number, free: number],
  rewards: [paid, free] as [paid: Rewards, free: Rewards],
});

/** Rewards at rising scores, on a free and a paid track. Claims return the rewards; the caller grants them. */
export class Ladder<S extends Step> {
  constructor(
    private name: string,
    private steps: readonly S[],
    private options: LadderOptions = {},
  ) {}

  add(visit: Visit, points: number) {
    this.climb(visit).score += points;
  }

  /** Opens the paid track for this round, also at the steps that are reached already. */
  unlockPaid(visit: Visit) {
    this.climb(visit).isPaid = true;
  }

  /** `level` is the number of steps that are reached. */
  show(visit: Visit) {
    const climb = this.climb(visit);
    const { score, isPaid } = climb;
    const rows = this.steps.map((step) => ({
      ...step,
      state: { free: stateOf(climb, step, "free"), paid: stateOf(climb, step, "paid") },
    }));
    const hasReady = rows.some(({ state }) => state.free === "ready" || state.paid === "ready");
    return { score, isPaid, level: rows.filter(({ need }) => need <= score).length, hasReady, rows };
  }

  /** Claims the step that a request names, or refuses. */
  claim(visit: Visit, id: string | undefined, track: Track = "free"): Rewards {
    const climb = this.climb(visit);
    const step = byId(this.steps, id);
    checkReady(stateOf(climb, step, track));
    climb.claimed[track].push(step.id);
    return { ...step[track] };
  }

  /** What a round that ends leaves to claim. */
  claimLast(visit: Visit): Rewards {
    return this.outlastsRound(this.climb(visit)) ? {} : this.claimAll(visit);
  }

  claimAll(visit: Visit): Rewards {
    const climb = this.climb(visit);
    const taken = tracks.flatMap((track) => {
      const ready = this.steps.filter((step) => stateOf(climb, step, track) === "ready");
      climb.claimed[track].push(...ready.map(({ id }) => id));
      return ready.map((step) => step[track] ?? {});
    });
    return sumRewards(taken);
  }

  private climb(visit: Visit): Climb {
    const { ladders } = visit.player;
    const round = currentRoundId(this.options.schedule, visit.now);
    const kept = ladders[this.name];
    // In another time zone, an earlier round may seem to run again.
    if (kept && kept.round >= round) return kept;
    if (kept && this.outlastsRound(kept)) return Object.assign(kept, { round });
    return (ladders[this.name] = { round, score: 0, isPaid: false, claimed: { free: [], paid: [] } });
  }

  private outlastsRound({ isPaid, score }: Climb) {
    return isPaid && this.options.outlastsRoundIfPaid && this.steps.some(({ need }) => need > score);
  }
}
