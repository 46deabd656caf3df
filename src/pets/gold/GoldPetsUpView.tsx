/*
 * Shows two gains over a celebration and closes by itself after `shownSeconds`, or earlier at a
 * tap. `render` makes only an empty holder; `onOpen` fills it anew from the view's data, which
 * also starts the pop-in of each line. Both ways out end in `hide`, and `onClose` drops the timer.
 */
import { Caption, Celebration, Headline } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, Sprite, tween } from "#engine";

declare module "#core/feature.ts" {
  interface Views {
    GoldPetsUpView: { rate: number; rank: number };
  }
}

const shownSeconds = 2;

/**
 * The line starts at scale 0 and grows in 0.25 seconds after its delay. With the delays used
 * below, 0.25 and 0.4, the lines are complete at 0.5 and 0.65 seconds, well inside the 2 seconds
 * shown.
 */
function Gain({ text, value, y, delay }: { text: TextKey; value: number; y: number; delay: number }) {
  const line = (
    <Layout type="row" align="center" spacing={14} y={y} scale={0}>
      <Caption text={text} fontSize={38} />
      <Caption string={formatNum(value)} fontSize={44} color={0xffe680} />
      <Sprite src="image/kit/arrow_up" fit={[46, 46]} />
    </Layout>
  );
  tween(line).delay(delay).to(0.25, { scale: 1 }, "backOut").start();
  return line;
}

/** Tells for a moment what a gold pet has added to the income and to the rank. */
export class GoldPetsUpView extends BaseView<"GoldPetsUpView"> {
  private content!: Node;

  override render() {
    this.content = <Node />;
    return <Celebration onTap={() => this.hide()}>{this.content}</Celebration>;
  }

  override onOpen() {
    const { rate, rank } = this.data;
    // Without this, another opening would lay new lines over the old ones.
    this.content.removeChildren();
    this.content.add(<Headline text="petrate0010" y={60} />);
    this.content.add(<Sprite src="image/pets/scenes/lucky_dog" y={250} />);
    this.content.add(<Sprite src="image/kit/dark_40" size={[520, 200]} y={-130} />);
    this.content.add(<Gain text="petrate0011" value={rate} y={-90} delay={0.25} />);
    this.content.add(<Gain text="petrate0012" value={rank} y={-170} delay={0.4} />);
    this.scheduleOnce(() => this.hide(), shownSeconds);
  }

  /**
   * After a tap the timer is still waiting. Left alone, it could hide the view too early if it
   * were opened again within the two seconds.
   */
  override onClose() {
    this.unscheduleAll();
  }
}
