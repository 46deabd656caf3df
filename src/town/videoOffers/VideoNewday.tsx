/*
 * Plays a short scene over the town in which sun and moon change places, then closes itself.
 * `render` collects the nodes through refs, `onOpen` sets the words and starts independent tweens
 * on them, and their delays alone keep these in step. After a skipped night the words are a
 * running clock instead of a greeting.
 */
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { type Label, Node, Sprite, tween, use } from "#engine";

declare module "#core/feature.ts" {
  interface Views {
    /** 1 is the morning. `effectTime`: the player has skipped the night. */
    VideoNewday: { type: 1 | 2; effectTime: boolean };
  }
}

const minutesOfDay = 1440;

/** Seconds that night and day take to change places. */
const turn = 0.9;
/**
 * Heights within the scene: `low` is about level with the town, which is added after sun and moon
 * and so covers the one that has set.
 */
const [high, low] = [{ y: 116 }, { y: -70 }];

/** Night falls over the town, or the day breaks. The game goes on behind it. */
export class VideoNewday extends BaseView<"VideoNewday"> {
  private scene!: Node;
  private sun!: Node;
  private moon!: Node;
  private words!: Label;
  /** What lies over the day's pictures. */
  private night: Node[] = [];
  private people: Node[] = [];

  override render() {
    const atNight = ({ node }: Sprite) => void this.night.push(node);
    const person = ({ node }: Sprite) => void this.people.push(node);
    return (
      <Node>
        <Node ref={(scene) => (this.scene = scene)} y={220} opacity={0} scale={0.56}>
          <Sprite src="image/newday/sky_day" y={30} />
          <Sprite ref={atNight} src="image/newday/sky_night" y={30} />
          <Sprite ref={({ node }) => (this.sun = node)} src="image/newday/sun" />
          <Sprite ref={({ node }) => (this.moon = node)} src="image/newday/moon" />
          <Sprite src="image/newday/town" y={-55} />
          <Sprite ref={atNight} src="image/newday/town" color={0x6b80d1} y={-55} />
          <Sprite ref={atNight} src="image/newday/lights" y={-55} />
          <Sprite ref={person} src="image/newday/baker" anchor={[0.5, 0]} x={-30} y={-152} />
          <Sprite ref={person} src="image/newday/child" anchor={[0.5, 0]} x={48} y={-160} />
          <Sprite src="image/kit/title_banner" size={[440, 128]} y={-234}>
            <Caption
              name="Words"
              ref={(words) => (this.words = words)}
              y={10}
              fontSize={44}
              outlineColor={colours.orangeEdge}
              components={[use(Fit, { width: 300 })]}
            />
          </Sprite>
        </Node>
      </Node>
    );
  }

  /**
   * The whole scene takes 2.6 seconds: 0.3 to appear, 2 to stay, 0.3 to fade. Changes made in
   * `turnSky` must end within the first 2.3 seconds to be seen in full. The clock starts after the
   * first 0.3, just when the sky begins to turn, and both run for `turn`.
   */
  override onOpen() {
    const { type, effectTime } = this.data;
    const isMorning = type === 1;
    // `VideoView` puts the time before the skip here, so the clock starts from the night that the
    // player left.
    if (effectTime) this.showTime(Global.lastDayNightTime);
    else this.words.text = isMorning ? "ui_video_morning" : "ui_visitor3";
    this.turnSky(isMorning);
    tween(this.scene)
      .to(0.3, { opacity: 255, scale: 0.7 }, "backOut")
      .call(() => effectTime && this.timeEffectStart())
      .delay(2)
      .to(0.3, { opacity: 0, scale: 0.63 })
      .call(() => this.close())
      .start();
  }

  /**
   * Each tween first sets its starting state, so nothing depends on how the nodes were rendered.
   * The rising body starts a third of `turn` after the sinking one, at 0.6 seconds, and arrives at
   * 1.5.
   */
  private turnSky(isMorning: boolean) {
    const [rising, sinking] = isMorning ? [this.sun, this.moon] : [this.moon, this.sun];
    tween(sinking).set(high).delay(0.3).to(turn, low, "quadIn").start();
    tween(rising)
      .set(low)
      .delay(0.3 + turn / 3)
      .to(turn, high, "backOut")
      .start();
    for (const node of this.night)
      tween(node)
        .set({ opacity: isMorning ? 255 : 0 })
        .delay(0.3)
        .to(turn, { opacity: isMorning ? 0 : 255 })
        .start();
    // The shops open with the day, and their people go home in the evening.
    for (const [index, node] of this.people.entries())
      tween(node)
        .set({ scale: isMorning ? 0 : 1 })
        .delay(isMorning ? turn + 0.15 * index : 0.4 + 0.15 * index)
        .to(0.3, { scale: isMorning ? 1 : 0 }, isMorning ? "backOut" : "backIn")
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
    // The target must lie ahead, or the clock would run backwards. With a sunrise at 360 and an
    // earlier `end`, a start at 1320 runs to 1800, which `showTime` wraps to 360; a start at 120,
    // not past `end`, runs straight to 360.
    const minutes = time.minutes > end ? minutesOfDay + sunrise : sunrise;
    tween(time, this.node)
      .to(turn, { minutes }, "linear", () => this.showTime(time.minutes))
      .start();
  }

  private showTime(minutes: number) {
    // Formatting minutes as seconds gives hours and minutes.
    this.words.string = formatTime((minutes % minutesOfDay) * 1000);
  }
}
