export enum PopType {
  EndMatch = 1,
  StartMatch = 2,
}

export enum GradeStatus {
  LevelUp = 1,
  LevelDown = 2,
  None = 3,
}

export enum TaskType {
  Dice = "dice",
  Attack = "attack",
  Build = "build",
  Face = "face",
  Prestige = "prestige",
  Jigsaw = "Jigsaw",
  Fruit = "fruit",
  Bird = "bird",
  Steal = "steal",
  Solicit = "solicit",
  SeekHelp = "seekHelp",
  Plane = "plane",
  Card = "card",
  Wanted = "wanted",
  Diamond = "diamond",
  Upgrade = "upgrade",
}

/** The guilds of one group; the map has a column for each. */
export const groupSize = 8;
