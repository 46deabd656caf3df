import { dailyEnergy } from "./energy.ts";
import { invitations } from "./invitations.ts";
import { onlineReward } from "./online.ts";
import { popularize } from "./popularize.ts";
import { redFlower } from "./redFlower.ts";
import { sharing } from "./sharing.ts";
import { signIn } from "./signIn.ts";
import { dailyTasks } from "./tasks.ts";

/** What brings a player back every day, and their friends along. */
export const daily = [signIn, dailyTasks, dailyEnergy, onlineReward, invitations, sharing, popularize, redFlower];
