/*
 * Supplies the map's scenery: clouds over closed islands, dashed routes between neighbours, and an
 * octopus. blowAway and lightUp animate nodes that Clouds and Route have built, and rely on their
 * children being the single pieces. Both return what played() gives, which the map view awaits to
 * run one after the other.
 */
import { Node, Sprite, tween, type Vec2 } from "#engine";

const dashes = { plain: "image/map/merge/image_line_1", lit: "image/map/merge/image_line_2" };

/** The clouds over an island that is not open yet: its roofs look out between them. */
export const Clouds = ({ x, y }: Vec2) => (
  <Node name="Clouds" x={x} y={y}>
    {(
      [
        ["small", -150, 100, 1],
        ["small", 160, 90, -1],
        ["broad", -130, -10, -1.1],
        ["broad", 140, -20, 1.1],
        ["broad", 0, -56, 0.9],
      ] as const
    ).map(([kind, x, y, scale]) => (
      <Sprite src={`image/common/cloud_${kind}`} x={x} y={y} scaleX={scale} scaleY={Math.abs(scale)} />
    ))}
  </Node>
);

export function blowAway(clouds: Node) {
  const moves = clouds.children.map((piece, index) => {
    // Pushes each piece 80 units outwards along its own direction: (0, -56) has length 56, so the
    // factor is about 2.43 and y becomes -136. A piece at (0, 0) would divide by zero, so none may
    // be placed there.
    const further = 1 + 80 / Math.hypot(piece.x, piece.y);
    return tween(piece).to(
      0.7 + 0.03 * index,
      { x: piece.x * further, y: piece.y * further, opacity: 0 },
      "quartInOut",
    );
  });
  return tween(clouds)
    .delay(0.1)
    .together(...moves)
    .played();
}

/** The dashes from one island's coast to the next, in an arc that stays clear of the name plates. */
export function Route({ from, to }: { from: Vec2; to: Vec2 }) {
  const count = 8;
  const side = Math.sign(to.x - from.x);
  // From (-170, -1300) to (170, -780) this gives side 1, width 280 and height 350, with the node
  // at x 130.
  const [width, height] = [Math.abs(to.x - from.x) - 60, to.y - from.y - 170];
  return (
    <Node name="Route" x={from.x + side * 300} y={from.y} active={false}>
      {Array.from({ length: count }, (_, index) => {
        // The half step centres each dash in its eighth of a quarter turn: the first lies at 5.6
        // degrees, the last at 84.4.
        const turn = ((index + 0.5) / count) * (Math.PI / 2);
        const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
        // The direction of the arc at this point, so that the dashes follow the curve.
        const angle = (Math.atan2(height * sin, side * width * cos) * 180) / Math.PI;
        return <Sprite src={dashes.plain} x={side * width * sin} y={height * (1 - cos)} angle={angle} />;
      })}
    </Node>
  );
}

export function lightUp(route: Node) {
  route.active = true;
  const moves = route.children.map((dash, index) => {
    const show = (src: string) => () => (dash.getComponent(Sprite)!.src = src);
    // Hidden until its turn, or the whole route would appear at once. The last of the 8 dashes
    // starts after 1.4 seconds.
    dash.opacity = 0;
    return tween(dash)
      .delay(index * 0.2)
      .call(show(dashes.lit))
      .to(0.1, { opacity: 255 })
      .delay(0.1)
      .call(show(dashes.plain));
  });
  return tween(route)
    .together(...moves)
    .played();
}

/** It bobs in the water, and leaps now and then. */
export function Octopus({ x, y }: Vec2) {
  const body = <Sprite src="image/map/octopus" scale={1.4} />;
  // Moves the body inside its node, so that the leap does not disturb the bobbing, which moves the
  // node's own y.
  const leap = () =>
    Math.random() < 0.5 &&
    tween(body).to(0.35, { y: 70, angle: 14 }, "quadOut").to(0.35, { y: 0, angle: 0 }, "quadIn").start();
  const node = (
    <Node x={x} y={y}>
      {body}
    </Node>
  );
  tween(node)
    .to(1.5, { y: y + 14 }, "sineInOut")
    .to(1.5, { y }, "sineInOut")
    .call(leap)
    .repeat()
    .start();
  return node;
}
