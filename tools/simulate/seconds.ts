/** How long each action takes a practised player, with its animation and its reward pop-up. Looking costs nothing. */
export const seconds = {
  /** Into a feature and out again; counted only when something was done there. */
  walk: 4,
  tap: 1,
  claim: 3,
  choice: 5,
  roll: 4,
  raid: 10,
  buildStep: 4,
  opening: 12,
  /** The upgrade button is held down. */
  level: 0.4,
  search: 30,
  wheel: 6,
  shot: 4,
  petReveal: 6,
  fight: 12,
  mergeMove: 0.8,
  message: 15,
  /** Counted apart: watching is no playing. */
  video: 30,
};

export type Action = keyof typeof seconds;
