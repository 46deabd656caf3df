import { Node, RichText, Sprite, stage, tween } from "#engine";

/** A neutral notice in the middle of the screen; its text may have markup. */
export class Toast {
  static show(text: string, durationMs = 2000) {
    const y = stage.height / 2;
    const label = <RichText string={text} fontSize={30} lineHeight={42} maxWidth={560} />;
    const toast = stage.root.add(
      <Node name="Toast" x={stage.width / 2} y={y} order={2}>
        <Sprite src="image/kit/toast_dark" size={[label.width + 100, label.height + 40]} />
        {label}
      </Node>,
    );
    const rise = durationMs / 1000;
    tween(toast)
      .to(rise, { y: y + 200 })
      .call(() => toast.destroy())
      .start();
    tween(toast).to(rise, { opacity: 0 }, "cubicIn").start();
  }
}
