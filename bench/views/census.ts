// biome-ignore-all lint/complexity/useLiteralKeys: the engine keeps private what is counted here
import { EventCenter } from "#core/EventCenter.ts";
import { buttonTapped, clock, Node, Stock, stage } from "#engine";
import { phrases } from "#engine/text/phrases.ts";
import { Tween } from "#engine/time/tween.ts";
import { front } from "#platform/front.ts";
import { buildsReplaced } from "#town/model/IslandProxy.ts";
import type { Kind } from "./bridge.ts";

/** The things that are alive, each with its kind and a name. */
export type Census = Map<object, { kind: Kind; name: string }>;

// Nothing else knows the nodes that are off the stage, or all running tweens.
const nodes = new Set<Node>();
const tweens = new Set<Tween<object>>();
const { add, addComponent } = Node.prototype;
Node.prototype.addComponent = function (this: Node, source) {
  nodes.add(this);
  return Reflect.apply(addComponent, this, [source]);
};
Node.prototype.add = function (child, index) {
  nodes.add(this).add(child);
  return add.call(this, child, index);
};
const { start } = Tween.prototype;
Tween.prototype.start = function () {
  tweens.add(this);
  return start.call(this);
};

/** Signals that outlive all views. */
const signals = { ...front, buttonTapped, buildsReplaced, resized: stage.resized, language: phrases.changed };

const nameOf = (node: Node) => node.name || node.components[0]?.constructor.name || "Node";
const pathOf = (node: Node | null): string => (node ? `${pathOf(node.parent)}/${nameOf(node)}` : "");
const sourceOf = (callback: unknown) => String(callback).replace(/\s+/g, " ").slice(0, 80);

/** Frees at once what would be freed in time. Twice, because a skeleton releases its sheets when it is freed. */
export function freeUnusedAssets() {
  const { delay } = Stock;
  Stock.delay = 0;
  for (let times = 0; times < 2; times++) Stock["sweep"]();
  Stock.delay = delay;
}

export function takeCensus(): Census {
  const census: Census = new Map();
  for (const node of nodes) {
    if (!node.isValid) nodes.delete(node);
    else census.set(node, { kind: "nodes", name: pathOf(node) });
  }
  for (const [event, listeners] of EventCenter.events) {
    for (const one of listeners) {
      census.set(one, { kind: "listeners", name: `${event} of ${one.target.constructor.name}` });
    }
  }
  for (const [event, signal] of Object.entries(signals)) {
    for (const one of signal["listeners"] ?? []) {
      census.set(one, { kind: "listeners", name: `${event}: ${sourceOf(one)}` });
    }
  }
  for (const timer of clock["timers"].values()) census.set(timer, { kind: "timers", name: sourceOf(timer.run) });
  for (const tween of tweens) {
    if (!tween.isRunning || tween.owner?.isValid === false) tweens.delete(tween);
    else census.set(tween, { kind: "timers", name: `a tween of ${pathOf(tween.owner) || "no node"}` });
  }
  for (const [file, entry] of Stock["all"].flatMap((stock) => [...stock["entries"]])) {
    if (entry.uses && !entry.kept) census.set(entry, { kind: "pictures", name: file });
  }
  return census;
}
