import type { Pictures } from "../../draw/index.ts";
import type { LayoutNode, Points } from "../format.ts";
import { mapHeight, type Spot } from "../ground.ts";
import type { Island } from "../island.ts";
import type { Standing } from "../layers.ts";
import { round } from "./nodes.ts";

/** Higher up, a repair's button would lie under the resource bar however far the player scrolls. */
const highestButton = mapHeight / 2 - 225;

/** How many levels a public facility has. */
export const levels = 6;

/** Collects an island's nodes, named points and pictures while its things are placed. */
export class Plan {
  readonly folder: string;
  /** What the player sees at the start; then the extended shops; then the small pictures of the build panel. */
  readonly pictures: Record<"town" | "stage2" | "stage3" | "steps", Pictures> = {
    town: {},
    stage2: {},
    stage3: {},
    steps: {},
  };
  readonly points: Points = { buildFixTip_keng: [0, 0] };
  readonly nodes = new Map<string, LayoutNode>();
  /** The things that visitors pass in front of and behind. */
  readonly standing: Standing[] = [];
  /** The z-index of what lies under all visitors, by node name. */
  readonly low = new Map<string, number>();

  constructor(readonly island: Island) {
    this.folder = `image/island${island.number}`;
  }

  add(made: LayoutNode, stands?: Omit<Standing, "name">) {
    if (this.nodes.has(made.name)) throw new Error(`Island ${this.island.number} has two nodes called ${made.name}`);
    this.nodes.set(made.name, made);
    if (stands) this.standing.push({ name: made.name, ...stands });
  }

  mark(name: string, [x, y]: Spot) {
    this.points[name] = [round(x), round(y)];
  }

  /** The points around a stop; visitors come to its front, or past its side when the road lies behind it. */
  markStop(id: number, at: Spot, height: number, side: number, past = 0) {
    const [x, y] = at;
    this.mark(`shop${id}`, past ? [x + past * side, y - 14] : [x, y - 34]);
    this.mark(`gate${id}`, past ? [x + past * side * 0.7, y - 18] : [x, y - 2]);
    const queue: Spot[] = [
      [-22, -52],
      [26, -70],
      [-66, -72],
      [72, -88],
      [-60, -108],
    ];
    for (const [index, [dx, dy]] of queue.entries()) this.mark(`sort${id}_${index + 1}`, [x + dx * side, y + dy]);
    this.mark(`buildFire${id}`, [x, y + height * 0.36]);
    this.mark(`buildFixTip${id}`, [x, Math.min(y + height + 34, highestButton)]);
    this.mark(`buildProgress${id}`, [x, y + height + 10]);
    this.mark(`trash${id}_1`, [x - 122, y - 30]);
    this.mark(`trash${id}_2`, [x + 96, y - 40]);
    this.mark(`EventsLooking${id}`, [x + 64 * side, y - 16]);
  }
}
