import { Label, phrases } from "#engine";
import type { Attributes } from "#engine/jsx-runtime.ts";
import { Deadline } from "../../data/Deadline.ts";
import { formatNum } from "../../utils/numbers.ts";
import { formatTime } from "../../utils/times.ts";
import { colours } from "../colours.ts";
import { countUp } from "./countUp.ts";

type LabelProps = Attributes<Label>;

/** Outlined text for pictures and coloured backgrounds; the outline takes the background's darker colour. */
export const Caption = (props: LabelProps) => (
  <Label font="Title" fontSize={30} outlineColor={colours.text} outlineWidth={4} {...props} />
);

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
    if (before === null || !this.isRunning) this.string = this.format(value);
    else if (before !== value) countUp(this, before, value, this.format);
  }
}

/** The time left of a `deadline`, or of seconds from now: `<TimeLabel left={30} onEnd={…} />`. */
export class TimeLabel extends Label {
  format: (ms: number) => string = (ms) => formatTime(ms, "auto");
  /** Called when seconds given by `left` have run out. A `deadline` has its own callbacks. */
  onEnd: (() => void) | null = null;
  private own = new Deadline({ owner: this, onEnd: () => this.onEnd?.() });
  private shown = this.own;

  /** The label follows it, also when it is set anew. */
  set deadline(deadline: Deadline) {
    if (deadline !== this.own) this.own.stop();
    this.shown = deadline;
    this.schedule(this.showTime, 0.2);
    this.showTime();
  }

  get left() {
    return this.shown.left;
  }
  set left(seconds: number) {
    this.deadline = this.own.set(seconds);
  }

  private showTime = () => {
    this.string = this.format(this.left * 1000);
  };
}
