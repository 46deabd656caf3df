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

  /** Event listeners, by event name. They are skipped during an island switch. */
  readonly handlers: Handlers = {};
  /** Listeners whose senders wait for a callback: these also run during an island switch. */
  readonly requests: Handlers = {};

  /** An island has just been drawn: its nodes, points and records are there. */
  onBuilt() {}
  /** The island is about to go: stop what runs, give back what is pooled, forget its nodes. They are destroyed next. */
  onLeave() {}
}
