/** How a reward was earned. */
export enum VideoRewardType {
  NONE = 0,
  VIDEO = 1,
  SHARE = 2,
}
