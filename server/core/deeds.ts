/**
 * What players do, in the words by which the tasks of all features count it. Whoever lets it happen tells it with
 * `visit.did`; whoever counts hears it in the feature's `deed`. The wallet itself tells what is spent and gained.
 */
export type Deed =
  | `spend:${string}`
  | `gain:${string}`
  // Once a day
  | "login"
  | "sign"
  | "dailyTask"
  | "video"
  | "invite"
  // Town
  | "buildShop"
  | "buildFacility"
  | "decorate"
  | "upgradeShop"
  | "extendShop"
  | "upgradeHarbour"
  | "collectGold"
  | "clean"
  | "repair"
  | "buyCargo"
  | "findItem"
  | "welcomeVisitor"
  // Board
  | "roll"
  | "attack"
  | "steal"
  | "ad"
  | "revenge"
  | "wanted"
  | "scratch"
  | "packFruit"
  | "fruitOrder"
  // Pets
  | "feed"
  | "play"
  | "mate"
  | "openPetBox"
  | "trip"
  | "train"
  | "petWheel"
  | "petFight"
  | "winPetFight"
  // Others
  | "chat"
  | "addFriend"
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
  | "park"
  | "grabPark";
