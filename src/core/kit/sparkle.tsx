import { Node, Sprite, tween, type Vec2 } from "#engine";
import { UIView } from "../view/UIView.tsx";

/** A flash of light where something has arrived; the place is given on the stage. */
export function sparkle(place: Vec2) {
  const layer = UIView._ins.layerMap.topLayer;
  const flash = (
    <Node name="Sparkle">
      <Sprite src="image/common/com_light" size={[180, 180]} />
      {[0, 72, 144, 216, 288].map((angle) => ray(angle))}
    </Node>
  );
  flash.position = layer.toLocal(place);
  flash.scale = 0.3;
  layer.add(flash);
  tween(flash)
    .to(0.12, { scale: 1 }, "quadOut")
    .to(0.2, { opacity: 0, angle: 40 })
    .call(() => flash.destroy())
    .start();
}

function ray(angle: number) {
  const turn = (angle * Math.PI) / 180;
  const spark = <Sprite src="image/common/spark" size={[34, 34]} />;
  tween(spark)
    .to(0.3, { x: Math.cos(turn) * 90, y: Math.sin(turn) * 90, angle: 90 }, "quadOut")
    .start();
  return spark;
}
