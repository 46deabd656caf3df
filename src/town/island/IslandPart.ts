import type { Handlers } from "#core/EventCenter.ts";
import { Component } from "#engine";
import type { BaseIsland } from "./BaseIsland.ts";

export type { Handlers };

/**
 * One side of the island's life, such as its visitors: a component of the island's root node that lives as long as that
 * does, which is for the whole run, while the islands on it change. Each is listed in `parts.ts`.
 */
export abstract class IslandPart extends Component {
  island!: BaseIsland;

  /** What it does on the events of the client, by their names. */
  readonly handlers: Handlers = {};
  /** The same for those whose senders wait for an answer: they are also called between two islands. */
  readonly requests: Handlers = {};

  /** An island has just been drawn: its nodes, points and records are there. */
  onBuilt() {}
  /** The island is about to go: stop what runs, give back what is pooled, forget its nodes. They are destroyed next. */
  onLeave() {}
}
