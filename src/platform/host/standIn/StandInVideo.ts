/*
 * Simulates a host's rewarded video, whose outcome follows the advert plan. Loading reports
 * through its promise, while the end of the viewing arrives only through the close signal, so
 * listeners have to be attached before `show`.
 */
import { clock, Signal } from "#engine";
import type { HostVideo } from "../MiniGameHost.ts";
import type { AdPlan, Person } from "./Person.ts";

type Result = { isEnded: boolean } | undefined;

export class StandInVideo implements HostVideo {
  private closed = new Signal<[result?: Result]>();
  private failed = new Signal<[error: unknown]>();

  constructor(
    private person: Person,
    private plan: () => AdPlan,
  ) {}

  async load() {
    const plan = this.plan();
    // This promise never settles: the caller's await hangs, and no error is emitted.
    if (plan === "silent") await new Promise(() => {});
    await clock.wait(plan === "slow" ? 12_000 : 300);
    if (plan !== "fails") return;
    const error = { errCode: 1004, errMsg: "no advertisement" };
    // A failure is told twice, first to the error listeners and then by the rejected promise.
    this.failed.emit(error);
    throw error;
  }

  /**
   * Resolves without waiting for the person to finish watching.
   */
  async show() {
    this.person.watch((isEnded) => {
      this.closed.emit({ isEnded });
      // The plan is read again here; "twice" repeats the close event to test that a listener
      // counts it once.
      if (this.plan() === "twice") this.closed.emit({ isEnded });
    });
  }

  onClose = (listener: (result?: Result) => void) => this.closed.on(listener);
  offClose = (listener: (result?: Result) => void) => this.closed.off(listener);
  onError = (listener: (error: unknown) => void) => this.failed.on(listener);
  offError = (listener: (error: unknown) => void) => this.failed.off(listener);
}
