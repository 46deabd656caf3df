import { Component, Node, Sprite, tween } from "#engine";

/** The two boosts: more income, shorter serve time. */
const marks = { income_double: "image/visitor/v_icon2", time_half: "image/visitor/v_icon3" };

/** Floats over a shop while an advert's boost lasts. The caller removes it. */
export class SpineIncome extends Component {
  private mark!: Sprite;

  override render() {
    return (
      <Node name="SpineIncome">
        {[-34, 0, 34].map((x, index) => arrow(x, index * 0.4))}
        <Sprite ref={(mark) => (this.mark = mark)} fit={[72, 72]} />
      </Node>
    );
  }

  playEffect(mark: keyof typeof marks) {
    this.mark.src = marks[mark];
  }

  override start() {
    tween(this.mark.node).to(0.7, { y: 8 }, "sineInOut").to(0.7, { y: 0 }, "sineInOut").repeat().start();
  }
}

function arrow(x: number, delay: number) {
  const node = <Sprite src="image/kit/arrow_up" x={x} y={20} opacity={0} />;
  tween(node)
    .set({ y: 20, opacity: 0 })
    .delay(delay)
    .to(0.3, { opacity: 255, y: 40 })
    .to(0.6, { opacity: 0, y: 80 })
    .delay(1.2 - delay)
    .repeat()
    .start();
  return node;
}
