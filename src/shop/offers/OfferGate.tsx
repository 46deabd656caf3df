import { GatePlate } from "#core/kit/buttons/GatePlate.tsx";
import { HudButton } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { Component, type Label, Node, tween } from "#engine";
import { isScreenFree } from "#hud/isScreenFree.ts";
import { shownGates } from "./GateLift.ts";

export interface GateOffer {
  icon: string;
  /** The text key of its name. */
  text: TextKey;
  /** The seconds left. A gate without it shows no time and stays. */
  remain?: () => number | undefined;
  /** The badge that lights its dot. */
  dot?: string;
  /** The flag that makes the offer open once by itself when its gate appears. */
  wish?: keyof typeof Global.PaidGiftShow;
  open: () => void;
}

/** The button that leads to a timed offer and shows how long it still runs. It reads the time and never counts it. */
export abstract class OfferGate extends Component {
  protected abstract readonly offer: GateOffer;
  /** The part that is lifted out while the offer is open; the gate itself keeps its place. */
  button!: Node;
  private timeLabel?: Label;

  override render() {
    const { icon, text, dot, remain, open } = this.offer;
    this.button = <HudButton name="BtnGate" icon={icon} text={text} dot={dot} onClick={() => open()} />;
    if (remain) this.button.add(<GatePlate labelName="timeLabel" ref={(label) => (this.timeLabel = label)} />);
    tween(this.button.find("Icon")!)
      .delay(3)
      .to(0.1, { angle: 12 })
      .to(0.2, { angle: -12 })
      .to(0.3, { angle: 0 }, "backOut")
      .repeat()
      .start();
    return <Node size={[110, 122]}>{this.button}</Node>;
  }

  override onEnable() {
    shownGates.add(this);
    this.schedule(this.timeFunc, 1);
    this.timeFunc();
  }

  override onDisable() {
    shownGates.delete(this);
    this.unschedule(this.timeFunc);
  }

  private timeFunc = () => {
    const { remain } = this.offer;
    const seconds = remain ? (remain() ?? 0) : Number.POSITIVE_INFINITY;
    this.button.active = seconds >= 1;
    if (this.timeLabel && seconds >= 1) this.timeLabel.string = formatTimeUnit(seconds * 1000);
    if (this.button.active) this.openIfWished();
  };

  /** An offer that is earned in the middle of something waits for its end. */
  private openIfWished() {
    const { wish, open } = this.offer;
    if (!wish || !Global.PaidGiftShow[wish] || !isScreenFree()) return;
    Global.PaidGiftShow[wish] = false;
    open();
  }
}
