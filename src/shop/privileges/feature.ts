import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { numberIn } from "#core/flows/navigation/ways.ts";
import { keepTime } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { partOfRow, pointAt } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { isPaidVersion } from "../model/PaidProxy.ts";
import { vipCards } from "./records.ts";

const view = ViewType.PaidPrivilegeView;

/** "privilege1_hand": to the second tab, with a finger on its button. On the VIP tab a toast explains the life card. */
async function openPrivileges({ parts: [layerId = "", hand], done }: Trip) {
  const isVip = numberIn(layerId) === 0;
  const hasHand = hand === "hand";
  // An offer over the view may lead to another of its tabs.
  if (UIView._ins.isShow(view)) UIView._ins.closeAllView();
  await vipCards.fetch();
  if (isVip && hasHand) {
    TipSuccess.show(i18n.t("tips39"));
    await clock.wait(200);
  }
  if (!(await openView(view, { layerId: layerId || 0 }).opened)) return;
  if (done) return done();
  if (!hasHand) return;
  await clock.wait(1000);
  pointAt(view, isVip ? "AllLifeBtn" : partOfRow(view, "staffList", 0, "BtnBuy"), { parent: "bottom", x: 60, y: -10 });
}

/** The dice master raises the cap only while hired. A count-down may end a second before the server's, hence the wait. */
const syncEnergyCap = () => clock.after(2000, DataProxy.syncEnergy);

/** The privilege view: VIP cards, hired staff and the growth funds. */
export const privileges: Feature = {
  name: "privileges",
  entries: [
    {
      name: "PaidWalfare",
      place: "left",
      order: 20,
      icon: "image/main/welfare",
      text: "ui_entry_welfare",
      dot: "welfare",
      goto: "privilege0",
      isShown: isPaidVersion,
    },
  ],
  dots: {
    welfare: () => {
      const { vipDot, payFundPetDot, payFundPrestigeDot } = LoginData.paid ?? {};
      return Boolean(payFundPetDot || payFundPrestigeDot) || (Boolean(vipDot) && "quiet");
    },
    vipCard: () => Boolean(LoginData.paid?.vipDot),
    fundPrestige: () => Boolean(LoginData.paid?.payFundPrestigeDot),
    fundPet: () => Boolean(LoginData.paid?.payFundPetDot),
  },
  goto: { "privilege*": openPrivileges },
  pushes: {
    "pay:fundPetDot": () => DataProxy.light(LoginData.paid, "payFundPetDot"),
    "pay:fundPrestigeDot": () => DataProxy.light(LoginData.paid, "payFundPrestigeDot"),
  },
  everySecond() {
    for (const staff of LoginData.paid?.specialStaff?.list ?? []) keepTime(staff, "remain", syncEnergyCap);
  },
  views: { [view]: { hidesTitle: true, exit: "BtnBack" } },
};
