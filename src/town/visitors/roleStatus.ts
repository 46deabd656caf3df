/** What a visitor thinks, as the bubble over its head shows it: "image/role/emoji_<status>". */
export enum roleStatus {
  happy = 1,
  angry = 2,
  amazed = 3,
  /** Turned away, or chased away. */
  angry2 = 4,
  /** There is no toilet yet. */
  wc = 5,
  wc_break = 6,
  /** There is no bench yet. */
  chair = 7,
  heart = 8,
}
