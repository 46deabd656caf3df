import { Label, Node, Sprite, stage, tween } from "#engine";

const widest = 660;

/** Floats one line over everything for a moment; it takes no touches and removes itself. */
export function floatTip(text: string, background: string, outlineColor: number, durationMs: number) {
  const y = stage.height / 2 + 100;
  const label = (
    <Label string={text} y={2} font="Title" fontSize={34} outlineColor={outlineColor} outlineWidth={4} scale={0} />
  );
  if (label.width > widest - 80) {
    // The title font is for a few words; sentences are easier to read in the other.
    Object.assign(label.getComponent(Label)!, { font: "Text", fontSize: 30, maxWidth: widest - 80 });
  }
  const strip = <Sprite src={background} size={[Math.max(label.width + 80, 260), label.height + 32]} scaleY={0} />;
  const tip = stage.root.add(
    <Node name="Tip" x={stage.width / 2} y={y} order={2}>
      {strip}
      {label}
    </Node>,
  );
  tween(strip).to(0.2, { scaleY: 1 }, "sineOut").start();
  tween(label).to(0.2, { scale: 1 }, "sineOut").start();
  const rise = durationMs / 1000;
  tween(tip)
    .delay(0.5)
    .to(rise, { y: y + 100 })
    .call(() => tip.destroy())
    .start();
  // It stays readable until it has almost gone.
  tween(tip).delay(0.5).to(rise, { opacity: 0 }, "cubicIn").start();
}
