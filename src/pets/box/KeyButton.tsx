/*
 * Shows what is held against what is needed, and changes its colours when that falls short. The
 * looks are only a display: a click is passed on in both cases, so the owner has to decide what a
 * shortage means. `show` must be called for the icon and the counter to have contents.
 */
import { Caption, Fit } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Button, Component, type Label, Layout, Sprite, use } from "#engine";
import { costIcon } from "./opening.ts";
import type { PetBoxConfig } from "./wire.ts";

const looks = {
  enough: { ground: "image/kit/btn_green", color: 0xffffff, outlineColor: 0x569424 },
  short: { ground: "image/kit/btn_yellow", color: 0xff0600, outlineColor: 0xfff0f0 },
};

/** A button that shows the keys or stones held beside those needed. */
export class KeyButton extends Component {
  /**
   * Looked up anew at each click by the arrow function in `render`, so it can be replaced after
   * the button is built.
   */
  onClick = () => {};
  private ground!: Sprite;
  private icon!: Sprite;
  private counter!: Label;

  override render() {
    return (
      <Sprite
        ref={(ground) => (this.ground = ground)}
        src={looks.enough.ground}
        size={[196, 84]}
        components={[use(Button, { onClick: () => this.onClick() })]}
      >
        <Layout type="row" spacing={4} align="center" height={50} y={5} components={[use(Fit, { width: 160 })]}>
          <Sprite ref={(icon) => (this.icon = icon)} fit={[46, 46]} />
          <Caption ref={(label) => (this.counter = label)} name="Counter" fontSize={32} />
        </Layout>
      </Sprite>
    );
  }

  /**
   * Holding exactly the amount needed is enough: 10 of 10 is green, while 9 of 10 gives a yellow
   * ground with "9/10" in red. `format` applies to the held count alone.
   */
  show(box: PetBoxConfig, held: number, needed: number, format: (count: number) => string = formatNum) {
    // The ground belongs to the sprite. The remaining colours are named as the label's own fields,
    // so they can be assigned to it together.
    const { ground, ...look } = held >= needed ? looks.enough : looks.short;
    this.ground.src = ground;
    this.icon.src = costIcon(box);
    Object.assign(this.counter, look, { string: `${format(held)}/${needed}` });
  }
}
