import type { Mayor } from "./Mayor.ts";
import { league, peak, road } from "./play/battles.ts";
import { dice, fruitOrder, race, raids, trader } from "./play/board.ts";
import { building } from "./play/building.ts";
import { cards } from "./play/cards.ts";
import { limitRank, mayorPass, prestigeRace, rankings, selection } from "./play/contests.ts";
import { dailyTasks, flowerWeek, freeEnergy, mail, onlineReward, sharing, signIn } from "./play/daily.ts";
import { goldWash } from "./play/goldWash.ts";
import { goals, investment, unlocks } from "./play/guide.ts";
import { guildBoss, guildDraw, guildHall, guildRace, guildTasks } from "./play/guild.ts";
import { jigsaw } from "./play/jigsaw.ts";
import { merge } from "./play/merge.ts";
import { parking } from "./play/parking.ts";
import { petIndex, photoWall, trips } from "./play/petActivities.ts";
import { littlePets, nursery, petBoxes, petCare, petWheel } from "./play/pets.ts";
import { shop } from "./play/shop.ts";
import { slingshot } from "./play/slingshot.ts";
import { friends } from "./play/social.ts";
import { cargoShip, income, lostItem, repairs } from "./play/town.ts";

/** Does all that can be done in one feature right now. */
type Play = (mayor: Mayor) => void;

/** Plays by their names, with the feature that must be unlocked first. */
const after = (system: string | null, plays: Record<string, Play>) =>
  Object.entries(plays).map(([name, play]) => ({ name, play, system }));

/** One round through the game, in its order. */
export const plays = [
  ...after(null, { income, repairs, mail, investment, onlineReward, friends, raids }),
  ...after("newGoal", { goals }),
  ...after("sign", { signIn, sharing }),
  ...after("shop", { shop }),
  ...after("cargoShip", { cargoShip }),
  ...after("lostItem", { lostItem }),
  ...after("selection", { selection }),
  ...after("guild", { guildHall, guildTasks, guildRace, guildBoss, guildDraw, goldWash }),
  ...after("goOut", { freeEnergy, dice, trader, race }),
  ...after("fruit", { fruitOrder }),
  ...after("jigsaw", { jigsaw }),
  ...after("card", { cards }),
  ...after("slingshot", { slingshot }),
  ...after("merge", { merge }),
  ...after("grabParking", { parking }),
  ...after("pet", { road, nursery, petBoxes, petWheel, petCare, littlePets, trips, photoWall, petIndex, league, peak }),
  ...after(null, { building, unlocks, prestigeRace }),
  ...after("dailyTask", { dailyTasks, flowerWeek, limitRank, rankings }),
  ...after("battlePass", { mayorPass }),
];
