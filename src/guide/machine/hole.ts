import { circle, type Hole, type Node, type Vec2 } from "#engine";
import type { GuideStepInfo } from "../tables/steps.ts";

const room = 30;
const feather = 60;
const round = 24;

/** The hole around a step's target, in the space of the mask. */
export function holeAround(target: Node, { ExRect, PassMaskShape }: GuideStepInfo, mask: Node): Hole {
  const [left, top, right, bottom] = ExRect;
  const box = target.boxInParent;
  const inMask = (x: number, y: number) => mask.toLocal(target.parent!.toWorld({ x, y }));
  const low = inMask(box.x - left, box.y - bottom);
  const high = inMask(box.x + box.width + right, box.y + box.height + top);
  const [x, y] = [(low.x + high.x) / 2, (low.y + high.y) / 2];
  const [width, height] = [Math.abs(high.x - low.x), Math.abs(high.y - low.y)];
  if (PassMaskShape === "Circle") return circle(x, y, width / 2 + room, feather);
  return { x, y, width: width + room, height: height + room, round, feather: round };
}

/** Whether a point lies in a hole, or in the brighter half of its soft edge. */
export function isLit({ width, height, round, feather, ...middle }: Hole, { x, y }: Vec2): boolean {
  const corner = Math.min(round, width / 2, height / 2);
  const [across, up] = [Math.abs(x - middle.x) - width / 2 + corner, Math.abs(y - middle.y) - height / 2 + corner];
  const beyond = Math.hypot(Math.max(across, 0), Math.max(up, 0)) + Math.min(Math.max(across, up), 0) - corner;
  return beyond <= -Math.min(feather, width / 2, height / 2) / 2;
}
