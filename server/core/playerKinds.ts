import type { Game } from "./game.ts";

/**
 * Players that tests and developers can start with: a new one; a settled one, who has the first guide behind them; and a
 * veteran, who has every feature unlocked and introduced, and something to claim in each.
 */
export const playerKinds = ["new", "settled", "veteran"] as const;
export type PlayerKind = (typeof playerKinds)[number];

export const isPlayerKind = (text: string): text is PlayerKind => playerKinds.some((kind) => kind === text);

/** Creates a player of a kind, from what the features say in `settled` and `veteran`. */
export function createPlayer(game: Game, uid: number, kind: PlayerKind) {
  game.admit(uid);
  if (kind === "new") return;
  game.visit(uid, (visit) => {
    for (const feature of visit.features) feature.settled?.(visit);
    if (kind === "veteran") for (const feature of visit.features) feature.veteran?.(visit);
  });
}
