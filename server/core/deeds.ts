/**
 * The player actions that tasks count. A handler reports one with `visit.did`; features listen in their `deed` hook.
 * The wallet reports spending and gains itself.
 */
export type Deed =
  | `spend:${string}`
  | `gain:${string}`
  // Once a day
  | "login"
  | "sign"
  | "dailyTask"
  | "onlineReward"
  | "video"
  // The same with the name of its button's share counter: "video:WindfallShare"
  | `video:${string}`
  // Town
  | "buildShop"
  | "unlockIsland"
  | "buildFacility"
  | "decorate"
  | "upgradeShop"
  | "extendShop"
  | "upgradeHarbour"
  // Board
  | "roll"
  | "attack"
  | "steal"
  | "ad"
  | "wanted"
  | "packFruit"
  | "fruitOrder"
  // Pets
  | "getPet"
  // The same with the grade: "getPet:SR"
  | `getPet:${string}`
  | "raisePet"
  | "levelPet"
  | "feed"
  | "play"
  | "openPetBox"
  | "trip"
  | "train"
  | "petWheel"
  | "petFight"
  | "winPetFight"
  // A league fight has ended in this grade or a higher one
  | `petGrade:${number}`
  // The income or the pets' score has changed in a way that no task counts
  | "grow"
  // Others
  // A minute with the game open
  | "playMinute"
  // A minute since the player's last request, also while the game lay idle
  | "passMinute"
  | "pay"
  // The same, counted in yuan
  | "topUp"
  // A VIP card has been delivered
  | "vip"
  | "chat"
  | "sendEnergy"
  | "guildTask"
  | "octopus"
  | "giveJigsaw"
  | "helpFruit"
  | "shootBox"
  | "jigsaw"
  | "drawCard"
  | "upgradeStaff"
  | "merge"
  | "mergeOrder"
  | "useMergeEnergy"
  | "park";
