/*
 * Registers the league with the rest of the game: its login data, its entry among the activities,
 * its red dot, its countdown and the petFight trip. Login blocks are copied into smash.Data, while
 * lock, dot and remaining time are read from LoginData.activity.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { smash, takeUid } from "../model/season.ts";
import { enterLeague, isLeagueLocked } from "./enter.ts";

/**
 * A locked league gives a short tip here, not the unlock dialog. The trip's callbacks run only
 * once the view has opened; openLeague checks the lock again after the pets have been fetched.
 */
async function petFight({ done, opened }: Trip) {
  if (isLeagueLocked()) return TipDefeat.show(i18n.t("ui_pets352"));
  if (!(await enterLeague())) return;
  opened?.();
  done?.();
}

/** The monthly pet league. */
export const league: Feature = {
  name: "league",
  defaults: { activity: { petFight: { dot: 1, endRemain: 10000, unlock: 1, unlockNeedPet: 1 } } },
  takes: {
    uid: takeUid,
    activity: ({ petFight }) => Object.assign(smash.Data, { dot: petFight?.dot ?? 0 }),
    natureAddConfig: (natureAddConfig) => Object.assign(smash.Data, { natureAddConfig }),
    teamNatureAddConfig: (teamNatureAddConfig) => Object.assign(smash.Data, { teamNatureAddConfig }),
    petFightTeam: (team) => Object.assign(smash.Data, { team }),
    petTicket: (petTicket) => Object.assign(smash.Data, { petTicket }),
  },
  entries: [
    {
      name: "act_petSmash",
      place: "activities",
      order: 80,
      icon: "image/main/petSmash",
      text: "ui_pets274",
      dot: "petSmash",
      onTap: enterLeague,
      remain: () => LoginData.activity.petFight?.endRemain ?? 0,
    },
  ],
  dots: { petSmash: () => Boolean(LoginData.activity.petFight?.dot) },
  everySecond: () => countDown(LoginData.activity.petFight, "endRemain"),
  goto: { petFight },
  pushes: {
    "petFight:dot": () => {
      // The dot is kept twice. The entry reads the one in the activity, so setting the record
      // alone would not light it.
      smash.Data.dot = 1;
      DataProxy.light(LoginData.activity.petFight, "dot");
    },
  },
};
