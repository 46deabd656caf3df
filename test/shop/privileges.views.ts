/*
 * Maps view names to the ways of bringing each one on screen, one entry per state where a view has
 * several. An entry can change the visiting player on the server, go to a named place, or run an
 * opener. Prepared end times lie a day after the visit's own clock, so a timed privilege is still
 * running when its view opens.
 */
import { FreeType } from "#board/free/feature.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { showSuperJackpotGiftAlert, showVipWeekAlert, showWelfareView } from "#shop/offers/popUps.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";

/**
 * A day is 24 x 60 x 60 x 1000 = 86,400,000 milliseconds.
 */
const inADay = ({ now }: Visit) => now + 86_400_000;

/**
 * Returns an opener instead of opening at once. The index counts from 0 in the order in which
 * findAll yields the tabs, so 2 picks the third.
 */
export const welfareTab = (index: number) => async (game: Player) => {
  showWelfareView();
  await game.see("PaidWelfareView");
  await game.play(1);
  await game.tap(game.findAll("PaidWelfareView/Tab")[index]!);
  await game.play(1);
};

function closeThirdAdvert() {
  // The count has to be in place before the callback runs, since the callback gets no arguments.
  Global.vipCloseAdCnt = 2;
  services.vipCloseAdCallback?.();
}

export const views: Views = {
  PaidPrivilegeView: [
    { state: "cards", goto: "privilege" },
    { state: "VIP", prepare: (visit) => (visit.player.vipUntil = inADay(visit)), goto: "privilege" },
    { state: "staff", prepare: (visit) => (visit.player.staffUntil.diceMaster = inADay(visit)), goto: "privilege1" },
    { state: "prestige fund", goto: "privilege2" },
    { state: "pet fund", goto: "privilege3" },
  ],
  PaidVIPExperienceView: [
    {
      state: "trial",
      prepare: (visit) => (visit.player.vipTrial.endsAt = inADay(visit)),
      open: () => void showVipWeekAlert(),
    },
    { state: "closed adverts", open: closeThirdAdvert },
  ],
  PaidVIPEffectView: { open: () => openView(ViewType.PaidVIPEffectView, false), wait: 2 },
  PaidVipBroadView: {
    open: async (game) => {
      // The energy view comes first because the node that is tapped belongs to it.
      openView(ViewType.FreeEnergyView, FreeType.energy);
      await game.play(1);
      await game.tap("FreeEnergyView/vipNode");
    },
  },
  PaidVIPView: { open: () => openView(ViewType.PaidVIPView, "BestMayor"), wait: 3 },
  PaidWelfareView: [
    { state: "month card", open: welfareTab(0) },
    { state: "prestige gift", open: welfareTab(1) },
    { state: "monthly card", open: welfareTab(2) },
  ],
  PaidSuperJackpotView: {
    prepare: (visit) => (visit.player.jackpot.endsAt = inADay(visit)),
    open: () => void showSuperJackpotGiftAlert(),
  },
};
