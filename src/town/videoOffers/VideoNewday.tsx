import { Caption, colours } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { type Label, Node, Sprite, tween } from "#engine";

declare module "#core/feature.ts" {
  interface Views {
    /** 1 is the morning. `effectTime`: the player has skipped the night. */
    VideoNewday: { type: 1 | 2; effectTime: boolean };
  }
}

const minutesOfDay = 1440;

/** The sun or the moon rises over the town. The game goes on behind it. */
export class VideoNewday extends BaseView<"VideoNewday"> {
  private scene!: Node;
  private sky!: Sprite;
  private light!: Sprite;
  private words!: Label;

  override render() {
    return (
      <Node>
        <Node ref={(scene) => (this.scene = scene)} y={220} opacity={0}>
          <Sprite ref={(sky) => (this.sky = sky)} />
          <Sprite ref={(light) => (this.light = light)} />
          <Sprite src="image/video/hills" y={-60} />
          <Caption
            name="Words"
            ref={(words) => (this.words = words)}
            y={-70}
            fontSize={44}
            outlineColor={colours.pillEdge}
          />
        </Node>
      </Node>
    );
  }

  override onOpen() {
    const { type, effectTime } = this.data;
    const isMorning = type === 1;
    this.sky.src = `image/video/sky_${isMorning ? "day" : "night"}`;
    this.light.src = `image/video/${isMorning ? "sun" : "moon"}`;
    if (effectTime) this.showTime(Global.lastDayNightTime);
    else this.words.text = isMorning ? "ui_video_morning" : "ui_visitor3";
    tween(this.light.node).set({ y: -55 }).delay(0.3).to(0.9, { y: 48 }, "backOut").start();
    tween(this.scene)
      .to(0.3, { opacity: 255 })
      .call(() => effectTime && this.timeEffectStart())
      .delay(2)
      .to(0.3, { opacity: 0 })
      .call(() => this.close())
      .start();
  }

  override onClose() {
    ComponentManager._ins.MenuTop?.showSky();
  }

  /** Runs the clock on to the sunrise, through midnight if need be. */
  private timeEffectStart() {
    const { begin, end, conf } = LoginData.dayNight;
    const sunrise = begin + (30 * minutesOfDay) / conf;
    const time = { minutes: Global.lastDayNightTime };
    const minutes = time.minutes > end ? minutesOfDay + sunrise : sunrise;
    tween(time, this.node)
      .to(0.9, { minutes }, "linear", () => this.showTime(time.minutes))
      .start();
  }

  private showTime(minutes: number) {
    // Formatting minutes as seconds gives hours and minutes.
    this.words.string = formatTime((minutes % minutesOfDay) * 1000);
  }
}
