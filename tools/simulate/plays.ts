import type { Mayor } from "./Mayor.ts";
import { league, peak, road } from "./play/battles.ts";
import { dice, fruitOrder, race, raids, trader } from "./play/board.ts";
import { building } from "./play/building.ts";
import { cards } from "./play/cards.ts";
import { limitRank, mayorPass, prestigeRace, rankings, selection } from "./play/contests.ts";
import { dailyTasks, flowerWeek, freeEnergy, mail, onlineReward, sharing, signIn } from "./play/daily.ts";
import { goldWash } from "./play/goldWash.ts";
import { goals, investment } from "./play/guide.ts";
import { guildBoss, guildDraw, guildHall, guildRace, guildTasks } from "./play/guild.ts";
import { campaign, invitations } from "./play/invitations.ts";
import { jigsaw } from "./play/jigsaw.ts";
import { merge } from "./play/merge.ts";
import { pairing } from "./play/pairing.ts";
import { parking } from "./play/parking.ts";
import { petIndex, photoWall, trips } from "./play/petActivities.ts";
import { littlePets, nursery, petBoxes, petCare, petWheel } from "./play/pets.ts";
import { purchases } from "./play/purchases.ts";
import { shop, spareDiamonds } from "./play/shop.ts";
import { slingshot } from "./play/slingshot.ts";
import { friends } from "./play/social.ts";
import { cargoShip, income, lostItem, repairs, specialVisitor } from "./play/town.ts";

/** Does all that can be done in one feature right now. */
type Play = (mayor: Mayor) => void;

/** Plays by their names, with the feature that must be unlocked first. */
const after = (system: string | null, plays: Record<string, Play>) =>
  Object.entries(plays).map(([name, play]) => ({ name, play, system }));

/** One round through the game, in its order. */
export const plays = [
  ...after("pet", { peak }),
  ...after(null, { income, repairs, mail, investment, onlineReward, friends, raids, invitations, signIn, sharing }),
  ...after("newGoal", { goals }),
  ...after("shop", { shop, purchases }),
  ...after("cargoShip", { cargoShip }),
  ...after("lostItem", { lostItem }),
  ...after("satisfaction", { specialVisitor }),
  ...after("selection", { selection }),
  ...after("guild", { guildHall, guildTasks, guildRace, guildBoss, guildDraw, goldWash }),
  ...after("goOut", { freeEnergy, dice, trader, race }),
  ...after("fruit", { fruitOrder }),
  ...after("jigsaw", { jigsaw }),
  ...after("card", { cards }),
  ...after("slingshot", { slingshot }),
  ...after("merge", { merge }),
  ...after("grabParking", { parking }),
  ...after("pet", { road, pairing, nursery, petBoxes, petWheel, petCare, spareDiamonds }),
  ...after("pet", { littlePets, trips, photoWall, petIndex, league }),
  ...after(null, { building, prestigeRace }),
  ...after("dailyTask", { dailyTasks, flowerWeek, limitRank, rankings, campaign }),
  ...after("battlePass", { mayorPass }),
];

/** What an invited friend does. */
export const guestPlays = plays.filter(({ name }) =>
  ["income", "goals", "signIn", "purchases", "freeEnergy", "dice", "building"].includes(name),
);
