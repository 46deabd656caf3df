import type { Handlers } from "#core/EventCenter.ts";
import { Component } from "#engine";
import type { BaseIsland } from "./BaseIsland.ts";

export type { Handlers };

/**
 * One aspect of the island, such as its visitors. It is a component of the island's root node, so it lives for the
 * whole run while the islands change. Each is listed in `parts.ts`.
 */
export abstract class IslandPart extends Component {
  island!: BaseIsland;

  /** Event listeners, by event name. They are skipped during an island switch. */
  readonly handlers: Handlers = {};
  /** Listeners whose senders wait for a callback: these also run during an island switch. */
  readonly requests: Handlers = {};

  /** An island has just been drawn: its nodes, points and records are there. */
  onBuilt() {}
  /**
   * The island is about to be switched: stop animations, return pooled items and drop its nodes, which are destroyed
   * next.
   */
  onLeave() {}
}
