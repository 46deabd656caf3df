/*
 * Plays a short calendar scene and closes itself. render builds the scenery with the page lying
 * over the day's text, onOpen writes the day count, and onEffectComplete starts two tweens: one
 * carries the page away, the other fades the whole view and then closes it.
 */
import { Ground } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, RichText, Sprite, stage, tween } from "#engine";

/** In seconds. */
const timing = { pause: 1, turn: 0.5, fade: 0.5 };

/** At the first entry of a day, yesterday's page is torn off a calendar that counts the town's days. */
export class DayOpenView extends BaseView {
  private DayLabel!: RichText;
  private PaperAnim!: Node;

  /**
   * The page comes after DayLabel among the children and so covers it. Hung by its upper edge at
   * 130 and 364 high, it reaches down to -234 and hides the inset, which spans 100 to -216.
   */
  override render() {
    return (
      <Node margins={fill} touch={{}}>
        <Ground src="image/dayOpen/sky" margins={{ left: -2, right: -2, top: -2, bottom: -2 }} />
        <Ground src="image/dayOpen/sea" margins={{ left: -2, right: -2, top: stage.height / 2 + 240, bottom: -2 }} />
        <Sprite src="image/dayOpen/islet" x={-250} y={-440} />
        <Sprite src="image/dayOpen/islet" x={290} y={-400} scaleX={-0.6} scaleY={0.6} />
        <Sprite name="logo" src={`image/start/logo_${Global.language}`} fit={[520, 300]} y={390} />
        <Node name="effectNode" y={-90}>
          <Sprite src="image/dayOpen/calendar" size={[480, 520]} />
          <Sprite src="image/dayOpen/ring" x={-110} y={218} />
          <Sprite src="image/dayOpen/ring" x={110} y={218} />
          <Sprite src="image/dayOpen/inset" size={[424, 316]} y={-58} />
          <RichText
            name="DayLabel"
            ref={(label) => (this.DayLabel = label)}
            font="Title"
            y={-58}
            scale={1.3}
            lineHeight={50}
            align="center"
          />
          <Sprite
            ref={({ node }) => (this.PaperAnim = node)}
            src="image/dayOpen/page"
            size={[460, 364]}
            anchor={[0.5, 1]}
            y={130}
          >
            <Sprite src="image/dayOpen/sun" y={-182} />
          </Sprite>
        </Node>
      </Node>
    );
  }

  override onOpen() {
    // The text is set while the page still covers it, so the count appears only as the page
    // leaves.
    this.DayLabel.string = i18n.t("ui_login1", { 1: LoginData.manageDay.cnt });
  }

  override onEffectComplete() {
    const { pause, turn, fade } = timing;
    // Half the stage is its right edge, and 430 more clears the page's half width of 230 and its
    // tilt. A stage 720 wide gives 790.
    const outside = stage.width / 2 + 430;
    // Both tweens start together, so the second one's delay has to span the first. The page moves
    // from 1 s to 1.5 s, the text stands free for another second, and the fade runs from 2.5 s to
    // 3 s.
    tween(this.PaperAnim).delay(pause).to(turn, { x: outside, y: -120, angle: 40 }, "sineIn").start();
    tween(this.node)
      .delay(pause + turn + pause)
      .to(fade, { opacity: 0 })
      .call(() => this.close())
      .start();
  }
}
