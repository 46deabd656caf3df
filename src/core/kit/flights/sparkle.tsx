/*
 * Fires one growing glow and five spinning sparks at the same moment from one node on the top
 * layer.
 */
import { Node, Particles, tween, use, type Vec2 } from "#engine";
import { UIView } from "../../view/UIView.tsx";

const light = { life: 0.3, fade: 0.7 };

/** A flash where something has arrived; the place is given on the stage. */
export function sparkle(place: Vec2) {
  const glow = use(Particles, { ...light, pictures: ["image/common/com_light"], speed: 0, size: 0.35, growth: 2.4 });
  const sparks = use(Particles, {
    ...light,
    pictures: ["image/common/spark"],
    speed: [220, 340],
    spin: 300,
    size: 0.85,
  });
  const layer = UIView._ins.layerMap.topLayer;
  const node = layer.add(<Node name="Flash" {...layer.toLocal(place)} components={[glow, sparks]} />);
  glow.burst(1);
  sparks.burst(5);
  // The particles live 0.3 seconds, so both bursts have died out when their node goes at 0.5.
  tween(node)
    .delay(0.5)
    .call(() => node.destroy())
    .start();
}
