/*
 * Runs two tweens side by side: the value swells to 1.3 and back in 16/60 of a second, while the
 * mark climbs 15 at a steady pace, fades near the end and destroys itself.
 */
import { Caption } from "#core/kit/values/labels.tsx";
import { colours } from "#core/utils/colours.ts";
import { formatNum, formatNumKeep } from "#core/utils/numbers.ts";
import { type Node, stage, stopTweens, tween } from "#engine";

const beat = 8 / 60;
const rise = 15;

/** Pulses a value that has risen, and floats "+N" beside it within `view`. Rises below 0.01 show nothing. */
export function aniNum2(delta: number, target: Node, view: Node) {
  if (delta < 0.01) return;
  // A second rise during a pulse would otherwise start from an enlarged value.
  stopTweens(target);
  target.scale = 1;
  const at = view.toLocal(target.toWorld());
  const x = at.x + (target.anchorX === 0 ? target.width : target.width / 2);
  const y = at.y + 30;
  const amount = Number.isInteger(delta) || delta >= 10_000 ? formatNum(delta) : formatNumKeep(delta, 2);
  const mark = view.add(
    <Caption name="RiseMark" string={`+${amount}`} x={x} y={y} color={0xb6ff7a} outlineColor={colours.greenEdge} />,
  );
  // Keeps the mark's right edge 10 inside the stage, counted from a centre at x 0.
  mark.x = Math.min(x, (stage.width - mark.width) / 2 - 10);
  tween(target).to(beat, { scale: 1.3 }).to(beat, { scale: 1 }).start();
  tween(mark)
    .to(1, { y: y + (rise * 60) / 68 })
    .to(beat, { y: y + rise, opacity: 0 })
    .call(() => mark.destroy())
    .start();
}
