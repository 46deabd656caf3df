export type ClaimState = "locked" | "ready" | "claimed";

export function claimState(isReached: boolean, isGot: boolean | number | undefined): ClaimState {
  if (isGot) return "claimed";
  return isReached ? "ready" : "locked";
}

const order: Record<ClaimState, number> = { ready: 0, locked: 1, claimed: 2 };

/** Returns a sorted copy: ready entries first, claimed ones last, each group in its own order. */
export const readyFirst = <Entry>(entries: Entry[], stateOf: (entry: Entry) => ClaimState) =>
  [...entries].sort((a, b) => order[stateOf(a)] - order[stateOf(b)]);
