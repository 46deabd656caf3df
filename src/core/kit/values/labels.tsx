import { clock, Label, phrases } from "#engine";
import type { Attributes } from "#engine/jsx-runtime.ts";
import { formatNum } from "../../utils/numbers.ts";
import { formatTime } from "../../utils/times.ts";
import { colours } from "../colours.ts";
import { countUp } from "./countUp.ts";

type LabelProps = Attributes<Label>;

/** Words on a picture or on coloured ground; their outline takes the ground's darker colour. */
export const Caption = (props: LabelProps) => (
  <Label font="Title" fontSize={30} outlineColor={colours.text} outlineWidth={4} {...props} />
);

/** What a thing is called, on light ground. */
export const Name = (props: LabelProps) => (
  <Label font="Title" fontSize={34} color={colours.text} align="left" {...props} />
);

/** Running text on light ground. */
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
  /** The first number, and any that nobody sees, shows at once. */
  set value(value: number) {
    const before = this.shown;
    this.shown = value;
    if (before === null || !this.isRunning) this.string = this.format(value);
    else if (before !== value) countUp(this, before, value, this.format);
  }
}

/** The time that is left; it runs out by itself: `<TimeLabel left={reply.cool} onEnd={…} />`. */
export class TimeLabel extends Label {
  format: (ms: number) => string = (ms) => formatTime(ms, "auto");
  onEnd: (() => void) | null = null;
  private endsAt = 0;

  /** In seconds. */
  get left() {
    return Math.max(0, (this.endsAt - clock.now) / 1000);
  }
  set left(seconds: number) {
    this.endsAt = clock.now + seconds * 1000;
    this.schedule(this.tick, 0.2);
    this.showTime();
  }

  private tick = () => {
    this.showTime();
    if (this.left > 0) return;
    this.unschedule(this.tick);
    this.onEnd?.();
  };

  private showTime() {
    // A second that has begun counts.
    this.string = this.format(Math.ceil(this.left) * 1000);
  }
}
