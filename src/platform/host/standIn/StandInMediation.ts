/*
 * Simulates a rewarded-video service that reports through one listener. A load sets the state to
 * loading and, after a delay on the engine's clock, to ready or back to empty; showing empties it
 * again before the person watches. `start` has to come first, because finished loads and shown
 * adverts both call the listener that it stores.
 */
import { clock } from "#engine";
import type { Mediation, MediationListener } from "../AppShell.ts";
import type { AdPlan, Person } from "./Person.ts";

/** An advert service with one advert at a time. */
export class StandInMediation implements Mediation {
  private listener!: MediationListener;
  private state: "empty" | "loading" | "ready" = "empty";

  constructor(
    private person: Person,
    private plan: () => AdPlan,
  ) {}

  start(_appId: string, _appKey: string, listener: MediationListener) {
    this.listener = listener;
  }

  isReady = () => this.state === "ready";
  isLoading = () => this.state === "loading";

  load(placement: string) {
    this.state = "loading";
    const plan = this.plan();
    // No event follows, so the state stays "loading" until another load or a show changes it.
    if (plan === "silent") return;
    clock.after(plan === "slow" ? 12_000 : 300, () => {
      this.state = plan === "fails" ? "empty" : "ready";
      if (plan === "fails") this.listener.onRewardedVideoAdFailed(placement, "no fill");
      else this.listener.onRewardedVideoAdLoaded(placement);
    });
  }

  show(placement: string) {
    this.state = "empty";
    this.listener.onRewardedVideoAdPlayStart(placement);
    this.person.watch((isEnded) => {
      // The reward comes before the close, so a listener that settles the request on closing
      // already knows of it.
      if (isEnded) this.listener.onReward(placement);
      this.listener.onRewardedVideoAdClosed(placement);
    });
  }
}
