import { Particles, Sprite, tween, use, type Vec2 } from "#engine";
import { flightLayer } from "./flightLayer.ts";

/** A flash of light where something has arrived; the place is given on the stage. */
export function sparkle(place: Vec2) {
  const layer = flightLayer();
  const sparks = use(Particles, {
    pictures: ["image/common/spark"],
    life: 0.32,
    speed: [240, 340],
    spin: 300,
    size: 0.8,
  });
  const flash = <Sprite name="Sparkle" src="image/common/com_light" size={[180, 180]} components={[sparks]} />;
  flash.position = layer.toLocal(place);
  flash.scale = 0.3;
  layer.add(flash);
  sparks.burst(6);
  tween(flash)
    .to(0.12, { scale: 1 }, "quadOut")
    .to(0.2, { opacity: 0, angle: 40 })
    .call(() => flash.destroy())
    .start();
}
