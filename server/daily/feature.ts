import { constConfig } from "../account/tables/settings.ts";
import type { Feature } from "../core/feature.ts";
import { leftToday } from "../core/today.ts";
import {
  directShareRewards,
  directShareRewardsBig,
  shareConfigs,
  signConfig,
  signCumulativeConfig,
} from "./tables/daily.ts";

const invitations = { dot: 0, hasInvite: [], list: [] };

/** Sign-in rewards, daily tasks, invitations. Nothing can be claimed yet, so nothing asks to be opened. */
export const daily = {
  login: (visit) => ({
    todaySign: true,
    signDay: 0,
    cumulativeSign: 0,
    gotCumulativeSignRewards: {},
    signConfig,
    signCumulativeConfig,
    dailyTaskDot: 0,
    dailyEnergyDot: 0,
    online: { finish: 1, remain: 0, levelCnt: 0, id: 0, rewards: {} },
    inviteNew: { popByLogin: 0, finish: 1, ...invitations },
    shareConfigs,
    directShareRewards,
    directShareRewardsBig,
    dailyRemain: {
      directShare: leftToday(visit, "directShare", constConfig.directShareLimit),
      directShareBig1: leftToday(visit, "directShareBig1", 1),
      directShareBig2: leftToday(visit, "directShareBig2", 1),
    },
  }),

  handlers: {
    "/invite-new/show": () => ({ inviteNew: invitations }),
  },
} satisfies Feature;
