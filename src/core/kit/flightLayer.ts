import { Node } from "#engine";
import { UIView } from "../view/UIView.tsx";

const name = "Flights";

/**
 * Where rewards fly, in front of the pop-ups that are open by now. It is drawn apart: something comes or goes on almost
 * every frame, and the whole screen would be put together anew each time.
 */
export function flightLayer(): Node {
  const { topLayer } = UIView._ins.layerMap;
  const layer = topLayer.find(name) ?? topLayer.add(new Node(name));
  layer.apart = true;
  layer.toFront();
  return layer;
}
