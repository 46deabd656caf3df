/** The kinds of video offer. An offer's `type` is the name; the number picks its pictures. */
export enum VideoIdType {
  serverTime = 1,
  output = 2,
  visitor1 = 3,
  gold1 = 4,
  visitor2 = 5,
  gold2 = 6,
  passNight = 7,
}

export const videoIdOf = (type: string) => VideoIdType[type as keyof typeof VideoIdType];
