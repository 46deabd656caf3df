/*
 * Plays a five-second imitation of an advert in a dialog and tells its opener whether it ran to
 * the end. Opening sets a deadline on the engine's clock, each update derives the bar and the
 * countdown from it, and reaching it closes the dialog. Both ways of closing share one path, on
 * which the bar's progress decides the result.
 */
import { bob } from "#core/kit/effects/bob.ts";
import { Caption, Dialog, Line } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { clock, type Label, type Node, Sprite } from "#engine";
import { BoatBar } from "../start/BoatBar.tsx";

export interface PretendAdOptions {
  onEnd: (isWatched: boolean) => void;
}

/** The advert's length, in milliseconds. */
const length = 5000;

declare module "#core/feature.ts" {
  interface Views {
    PretendAdView: PretendAdOptions;
  }
}

/** The advert that the stand-in hosts play. Closing it early counts as not watched. */
export class PretendAdView extends BaseView<"PretendAdView"> {
  private island!: Node;
  private bar!: BoatBar;
  private left!: Label;
  private endsAt = 0;
  private isWatched = false;

  override render() {
    const island = getRandomRange(2, 7, true);
    return (
      <Dialog title="advert1" height={760} onClose={() => this.close()}>
        <Sprite src="image/kit/rays" y={70} />
        <Sprite ref={({ node }) => (this.island = node)} src={`image/map/island_${island}`} y={90} />
        <Caption text="advert2" y={-120} fontSize={38} />
        <BoatBar ref={(bar) => (this.bar = bar)} size={[520, 44]} y={-224} />
        <Line ref={(label) => (this.left = label)} align="center" y={-290} />
      </Dialog>
    );
  }

  override onOpen() {
    // Needed before the first update: with endsAt still 0, no time would be left and the dialog
    // would close as watched.
    this.endsAt = clock.now + length;
    bob(this.island, 16, 0.8);
  }

  override update() {
    const left = Math.max(0, this.endsAt - clock.now);
    // With 1000 ms left the bar stands at 0.8; at the deadline it is exactly 1, which
    // onCloseBefore relies on.
    this.bar.progress = 1 - left / length;
    this.left.string = i18n.t("advert3", { 1: Math.ceil(left / 1000) });
    if (left === 0) this.close();
  }

  override onCloseBefore() {
    this.isWatched = this.bar.progress === 1;
  }

  override onClose() {
    this.data.onEnd(this.isWatched);
  }
}
