import { Label, phrases } from "#engine";
import type { Attributes } from "#engine/jsx-runtime.ts";
import { Deadline } from "../../data/Deadline.ts";
import { colours } from "../../utils/colours.ts";
import { countUp, stopCount } from "../../utils/countUp.ts";
import { formatNum } from "../../utils/numbers.ts";
import { formatTime, type TimeFormat } from "../../utils/times.ts";

export type LabelProps = Attributes<Label>;

const outlined = { font: "Title", fontSize: 30, outlineColor: colours.text, outlineWidth: 4 } satisfies LabelProps;

/** Outlined text for pictures and coloured backgrounds; the outline takes the background's darker colour. */
export const Caption = (props: LabelProps) => <Label {...outlined} {...props} />;

/** A name or heading on a light background. */
export const Name = (props: LabelProps) => (
  <Label font="Title" fontSize={34} color={colours.text} align="left" {...props} />
);

/** Body text on a light background. */
export const Line = (props: LabelProps) => <Label fontSize={26} color={colours.soft} align="left" {...props} />;

/** A number that counts up or down whenever it changes: `label.value = LoginData.gold`. */
export class CountLabel extends Label {
  format: (value: number) => string = (value) => formatNum(value);
  private shown: number | null = null;

  override onEnable() {
    super.onEnable();
    phrases.changed.on(this.write);
    this.write();
  }

  override onDisable() {
    super.onDisable();
    phrases.changed.off(this.write);
  }

  /** Languages have their own words for large numbers. */
  private write = () => {
    if (this.shown !== null) this.string = this.format(this.shown);
  };

  get value() {
    return this.shown ?? 0;
  }
  /** The first value, and any set while hidden, shows without counting. */
  set value(value: number) {
    const before = this.shown;
    this.shown = value;
    if (before === null || !this.isRunning) {
      stopCount(this);
      this.string = this.format(value);
    } else if (before !== value) countUp(this, before, value, this.format);
  }
}

/** The time left of a `deadline`, of a field that a model counts down (`remain`), or of seconds from now (`left`). */
export class TimeLabel extends Label {
  format: TimeFormat = (ms) => formatTime(ms, "auto");
  /** Called when seconds given by `left` have run out. A `deadline` has its own callbacks. */
  onEnd: (() => void) | null = null;
  private own = new Deadline({ owner: this, onEnd: () => this.onEnd?.() });
  private read: () => number | undefined = () => undefined;

  override onEnable() {
    super.onEnable();
    this.showTime();
  }

  /** Returns the seconds left. While it returns undefined, the label stays as it is. */
  set remain(read: () => number | undefined) {
    this.own.stop();
    this.count(read);
  }

  /** The label follows it, also when it is set anew. */
  set deadline(deadline: Deadline) {
    this.remain = () => deadline.left;
  }

  get left() {
    return this.read() ?? 0;
  }
  set left(seconds: number) {
    this.own.set(seconds);
    this.count(() => this.own.left);
  }

  private count(read: () => number | undefined) {
    this.read = read;
    this.schedule(this.showTime, 0.2);
    this.showTime();
  }

  private showTime = () => {
    const seconds = this.read();
    if (seconds !== undefined) this.string = this.format(seconds * 1000);
  };
}

/** A `TimeLabel` that looks like a `Caption`. */
export const TimeCaption = (props: Attributes<TimeLabel>) => <TimeLabel {...outlined} {...props} />;
