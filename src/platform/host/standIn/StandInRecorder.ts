/*
 * Simulates a screen recorder from a start time, a length and two signals. Starting schedules an
 * automatic stop, stopping fixes the length, and publishing judges that length.
 */
import { clock, Signal } from "#engine";
import type { GameRecorder } from "../MiniGameHost.ts";

const shortestMs = 3000;

/** Records nothing, but keeps the host's rules on the length of a clip. */
export class StandInRecorder implements GameRecorder {
  private started = new Signal();
  private stopped = new Signal<[clip: { videoPath: string }]>();
  private startedAt: number | null = null;
  private lengthMs = 0;

  onStart = (listener: () => void) => this.started.on(listener);
  onStop = (listener: (clip: { videoPath: string }) => void) => this.stopped.on(listener);
  onError() {}

  start({ duration }: { duration: number }) {
    const at = (this.startedAt = clock.now);
    // The start time identifies the recording: if it was stopped early and another began later,
    // this timer finds a different time and leaves the newer one running.
    clock.after(duration * 1000, () => this.startedAt === at && this.stop());
    this.started.emit();
  }

  stop() {
    if (this.startedAt === null) return;
    this.lengthMs = clock.now - this.startedAt;
    this.startedAt = null;
    this.stopped.emit({ videoPath: "clip.mp4" });
  }

  publish() {
    // The length is 0 before the first stop, so publishing fails then too; 2999 ms throws and 3000
    // ms passes.
    if (this.lengthMs < shortestMs) throw { errNo: 21105 };
  }
}
