/*
 * Draws a captioned row whose value is picked with a left and a right arrow, going round at both
 * ends. `show` sets the list, the position and the label together, and the arrows go through it
 * too, so the three stay in step. The owner reads the result from `selected`.
 */
import { colours, Fit, Line, Name } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { showChangeEffect } from "#core/utils/nodes.ts";
import { Button, Component, type Label, Layout, Node, type NodeProps, Sprite, use } from "#engine";

/**
 * A negative `side` means left, anything else right. `place` is spread after `name` and `src`, so
 * a caller's own values for these win.
 */
export const StepArrow = ({ side, onClick, ...place }: NodeProps & { side: number; onClick: () => void }) => (
  <Sprite
    name={side < 0 ? "BtnLeft" : "BtnRight"}
    src={`image/guild/arrow_${side < 0 ? "left" : "right"}`}
    {...place}
    components={[use(Button, { onClick })]}
  />
);

/** A setting whose choices are stepped through with two arrows. */
export class OptionRow extends Component {
  selected = 0;
  private choices: string[] = [];
  private caption!: Label;
  private label!: Label;
  private sign!: Sprite;
  private value!: Node;

  override render() {
    return (
      <Node size={[620, 80]}>
        <Name
          ref={(label) => (this.caption = label)}
          x={-304}
          anchor={[0, 0.5]}
          fontSize={28}
          components={[use(Fit, { width: 196 })]}
        />
        <Sprite src="image/kit/dialog_field" size={[360, 66]} x={104} />
        <Layout ref={({ node }) => (this.value = node)} type="row" spacing={6} align="center" height={40} x={104}>
          <Sprite ref={(sign) => (this.sign = sign)} fit={[36, 36]} active={false} />
          <Line name="Value" ref={(label) => (this.label = label)} color={colours.text} fontSize={28} />
        </Layout>
        <StepArrow side={-1} x={-68} onClick={() => this.step(-1)} />
        <StepArrow side={1} x={276} onClick={() => this.step(1)} />
      </Node>
    );
  }

  /**
   * A trailing full-width colon is removed before one is added, so a caption that has one does not
   * end in two.
   */
  set text(key: TextKey) {
    // Not every caption ends in a colon.
    this.caption.string = `${i18n.t(key).replace(/：$/, "")}：`;
  }

  set icon(src: string) {
    this.sign.src = src;
    this.sign.node.active = true;
  }

  show(choices: string[], selected: number) {
    this.choices = choices;
    this.selected = selected;
    this.label.string = choices[selected] ?? "";
  }

  private step(by: number) {
    const { choices } = this;
    // Adding the length keeps the left operand of `%` from going negative: with 4 choices, -1 from
    // 0 gives (0 - 1 + 4) % 4 = 3, and +1 from 3 gives 8 % 4 = 0.
    this.show(choices, (this.selected + by + choices.length) % choices.length);
    // The effect sits here and not in `show`, so filling the row does not play it.
    showChangeEffect(this.value);
  }
}
