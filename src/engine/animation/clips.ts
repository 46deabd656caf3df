/*
 * Lets the shared `Player` animate scene nodes. The first clip asked for makes `motionOf` collect
 * the target nodes and their rest poses; it then builds a `Motion` per clip name and keeps it.
 * `names`, `things` and `rests` run in parallel, and a `Motion` refers to its targets by their
 * index there, so their order must not change afterwards.
 */
import { Sprite } from "../draw/sprite.ts";
import type { Node } from "../scene/node.ts";
import { faults, guard } from "../time/clock.ts";
import { type Clip, Motion, type Property, type Writers } from "./motion.ts";
import { Player } from "./player.ts";

type Event = () => void;
type Rest = Record<Property, number>;

/**
 * `scale` needs no writer, because `Motion` splits it into `scaleX` and `scaleY`.
 */
const writers: Writers<Node> = {
  x: (node, value) => (node.x = value),
  y: (node, value) => (node.y = value),
  angle: (node, value) => (node.angle = value),
  scaleX: (node, value) => (node.scaleX = value),
  scaleY: (node, value) => (node.scaleY = value),
  opacity: (node, value) => (node.opacity = value),
  width: (node, value) => (node.width = value),
  height: (node, value) => (node.height = value),
  active: (node, value) => (node.active = value),
  picture: (node, value) => {
    const sprite = node.getComponent(Sprite);
    if (sprite) sprite.src = value;
  },
};

/**
 * Plays named clips on descendant nodes, which are addressed by their paths; "" is the node itself:
 *
 *     use(Clips, { clips: { open: { length: 0.5, moves: { Lid: { angle: [[0, 0], [0.5, 70, "backOut"]] } } } } })
 *
 * The rest pose is taken when the first clip starts; each clip leaves the nodes where it ends.
 */
export class Clips extends Player<Node, Event> {
  clips: Record<string, Clip<Event>> = {};
  protected things: Node[] = [];
  private names: string[] = [];
  private rests: Rest[] = [];
  private motions = new Map<string, Motion<Node, Event>>();

  protected override motionOf(name: string) {
    // Null makes `Player` wait and ask again on a later frame.
    if (!this.node) return null;
    const known = this.motions.get(name);
    if (known) return known;
    if (this.names.length === 0) this.findNodes();
    // An unknown name gets an empty clip, which `Motion` stretches to 1/60 second, so playing it
    // still ends and calls `onEnd`. As the result is cached, the fault is reported once per name.
    const clip = this.clips[name] ?? { length: 0, moves: {} };
    if (!this.clips[name]) faults.report(new Error(`${this.node.name} has no clip "${name}"`));
    const motion = new Motion(clip, this.names, writers, (thing, property) => this.rests[thing]![property]);
    this.motions.set(name, motion);
    return motion;
  }

  private findNodes() {
    // Covers the targets of all clips, not just the one starting. Otherwise a node moved by an
    // earlier clip would have its shifted pose taken as its rest pose.
    for (const name of new Set(Object.values(this.clips).flatMap(({ moves }) => Object.keys(moves)))) {
      const node = name ? this.node.find(name) : this.node;
      if (!node) {
        faults.report(new Error(`A clip of ${this.node.name} moves "${name}", which is not there`));
        // The name stays out of `names`, so `Motion` finds no index for it and skips its moves.
        continue;
      }
      const { x, y, angle, scaleX, scaleY, opacity, width, height } = node;
      this.names.push(name);
      this.things.push(node);
      this.rests.push({ x, y, angle, scaleX, scaleY, opacity, width, height });
    }
  }

  protected override tell(event: Event) {
    guard(event);
  }
}
