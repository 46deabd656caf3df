import { type Easing, type Node, tween, type Vec2 } from "#engine";

type Curve = [Vec2, Vec2, Vec2, Vec2];

interface Flight {
  /** In seconds. */
  duration: number;
  /** The final scale and angle; omitted ones stay unchanged. */
  scale?: number;
  angle?: number;
  easing?: Easing;
  done?: () => void;
}

/** Flies nodes along curves. */
export const FlyAction = {
  /** The points are given in the space of the node's parent; the two in the middle pull the path towards them. */
  action(node: Node, points: Curve, { duration, scale, angle, easing = "quadOut", done }: Flight) {
    const end = { ...(scale === undefined ? {} : { scale }), ...(angle === undefined ? {} : { angle }) };
    return tween(node)
      .to(duration, end, easing, (progress) => {
        node.position = FlyAction.PointOnCubicBezier(points, progress);
      })
      .call(() => done?.())
      .start();
  },

  PointOnCubicBezier([p0, p1, p2, p3]: Curve, t: number): Vec2 {
    const along = (axis: "x" | "y") => {
      const c = 3 * (p1[axis] - p0[axis]);
      const b = 3 * (p2[axis] - p1[axis]) - c;
      return (p3[axis] - p0[axis] - c - b) * t ** 3 + b * t ** 2 + c * t + p0[axis];
    };
    return { x: along("x"), y: along("y") };
  },
};
