import { Node, Particles, Pool, Sprite, tween, use, type Vec2 } from "#engine";
import { UIView } from "../view/UIView.tsx";

const sparks = { pictures: ["image/common/spark"], life: 0.3, speed: 300, spin: 300, size: 0.85 };

/** Many rewards may land within a moment. */
const flashes = new Pool(() => (
  <Sprite name="Sparkle" src="image/common/com_light" size={[180, 180]}>
    <Node components={[use(Particles, sparks)]} />
  </Sprite>
));

/** A flash of light where something has arrived; the place is given on the stage. */
export function sparkle(place: Vec2) {
  const layer = UIView._ins.layerMap.topLayer;
  const flash = flashes.take();
  Object.assign(flash, { position: layer.toLocal(place), scale: 0.3, opacity: 255, angle: 0 });
  layer.add(flash);
  flash.findComponent(Particles)?.burst(5);
  tween(flash)
    .to(0.12, { scale: 1 }, "quadOut")
    .to(0.2, { opacity: 0, angle: 40 })
    .call(() => flashes.put(flash))
    .start();
}
