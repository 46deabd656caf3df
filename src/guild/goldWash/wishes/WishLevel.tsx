/*
 * Shows the wish level with a bar of the wishes made towards the next. `show` moves the bar to a
 * state directly, `rise` takes it over the end of a level, and both start with `begin`, which
 * writes the numbers at once and clears the bar's running tween.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { Component, type Label, Node, ProgressBar, Sprite, stopTweens, tween } from "#engine";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashWishState } from "../wire.ts";

const fillSeconds = 0.3;

/**
 * Wishes made over wishes needed, so 3 of 10 gives 0.3. When none are needed the bar is full,
 * which also avoids dividing by zero.
 */
const ratioOf = ({ progress: [wishes, needed] }: GoldWashWishState) => (needed > 0 ? wishes / needed : 1);

/** The wish level and the way to the next, in the middle of the wall. */
export class WishLevel extends Component {
  private level!: Label;
  private wishes!: Label;
  private bar!: ProgressBar;

  override render() {
    const star = <Sprite src={`${goldWashImages}wish_star`} y={52} />;
    tween(star).to(1.2, { y: 60, angle: 5 }, "sineInOut").to(1.2, { y: 52, angle: -5 }, "sineInOut").repeat().start();
    return (
      <Node>
        {star}
        <Caption
          name="Level"
          ref={(label) => (this.level = label)}
          y={-30}
          fontSize={40}
          outlineColor={colours.purpleEdge}
        />
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[216, 36]}
          progress={0}
          y={-82}
        >
          <Caption
            name="Wishes"
            ref={(label) => (this.wishes = label)}
            fontSize={24}
            outlineColor={colours.orangeEdge}
          />
        </ProgressBar>
      </Node>
    );
  }

  show(state: GoldWashWishState) {
    this.begin(state)
      .to(fillSeconds, { progress: ratioOf(state) })
      .start();
  }

  /** The bar runs full and begins anew. */
  rise(before: GoldWashWishState, state: GoldWashWishState, done: () => void) {
    const [rest, progress] = [1 - ratioOf(before), ratioOf(state)];
    // Splits the time by distance to keep the speed even. From 8/10 to 3/10 the ways are 0.2 and
    // 0.3, so the share is 0.4: 0.12 seconds to the end and 0.18 from the start. `|| 1` covers a
    // full bar that ends at 0.
    const share = rest / (rest + progress || 1);
    this.begin(state)
      .to(fillSeconds * share, { progress: 1 })
      .set({ progress: 0 })
      .to(fillSeconds * (1 - share), { progress })
      .call(done)
      .start();
  }

  /** Writes the numbers, and returns an empty tween of the bar. */
  private begin({ lvl, progress }: GoldWashWishState) {
    this.level.string = i18n.t("guildOctopus29", { 1: lvl });
    this.wishes.string = progress.join("/");
    // Two tweens would otherwise pull at the same bar when states follow quickly.
    stopTweens(this.bar.node);
    return tween(this.bar);
  }
}
