/** What the monkey has done and found. It outlives a restart of the client. */
export class Logbook {
  /** Each finding, with what led to it the first time. */
  readonly findings = new Map<string, string>();
  /** How often each node was tapped, by its path, and how often each outing's start was taken. */
  readonly tried = new Map<string, number>();
  readonly views = new Set<string>();
  readonly counts = { taps: 0, outings: 0, failed: 0, damaged: 0 };
  private trail: string[] = [];

  constructor(private print: (text: string) => void = () => {}) {}

  step(name: string) {
    this.trail.push(name);
  }

  /** For what may repeat on every frame. */
  stepOnce(name: string) {
    if (!this.trail.includes(name)) this.step(name);
  }

  /** Forgets all but the last steps. */
  beginOuting() {
    this.trail = this.trail.slice(-5);
    this.counts.outings++;
  }

  /** @param steps How many of the last steps to tell. */
  note(finding: string, steps = 12) {
    if (this.findings.has(finding)) return;
    this.findings.set(finding, this.trail.slice(-steps).join("\n  "));
    this.print(`${finding}\nat tap ${this.counts.taps}, after\n  ${this.findings.get(finding)}\n`);
  }

  printCounts() {
    const { taps, outings, failed, damaged } = this.counts;
    const played = `${taps} taps in ${outings} outings through ${this.views.size} views`;
    this.print(`${played}; ${failed} requests failed, ${damaged} messages damaged; ${this.findings.size} findings`);
  }
}
