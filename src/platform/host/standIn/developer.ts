/*
 * Builds the simulated mini-game host or native shell for a browser, configured from the page's
 * address. The address supplies the account and the plans for adverts and payments, and what
 * remains is passed on as the launch query or selects the update plan. Actions outside the game,
 * such as watching, sharing or paying, become views and alerts that the developer answers by hand.
 */
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isTW } from "#core/utils/channel.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { escapeMarkup, host } from "#engine";
import { settings } from "../../settings.ts";
import type { Modal } from "../MiniGameHost.ts";
import { MiniGameStandIn } from "./MiniGameStandIn.ts";
import type { AdPlan, Person } from "./Person.ts";
import { ShellStandIn } from "./ShellStandIn.ts";
import { StandInFiles } from "./StandInFiles.ts";
import type { PayPlan } from "./StandInStore.ts";
import { updatePlans, updateServer } from "./updateServer.ts";

/**
 * Both buttons end in `done`, with true for confirm and false for cancel. The content is escaped
 * because it can be free text, such as a share title, which the alert would otherwise read as
 * markup.
 */
const ask = ({ title, content, confirmText, cancelText }: Modal, done: (confirm: boolean) => void) =>
  ViewManager._ins.showAlert({
    title,
    desc: escapeMarkup(content),
    confirmBtnLabel: confirmText,
    confirmCallback: () => done(true),
    cancelBtnLabel: cancelText,
    cancelCallback: () => done(false),
    closeBtn: true,
  });

/** In the browser, the developer plays the player's actions outside the game by hand. */
const developer: Person = {
  watch: (onEnd) =>
    UIView._ins.showView(ViewType.PretendAdView, LayerType.highestLayer, {
      data: { onEnd },
      ignoreLoading: true,
      // This callback counts as an advert that was not watched to its end, so the waiting request
      // still gets an answer.
      failCall: () => onEnd(false),
    }),
  share: ({ title }, back) => ask({ title: "分享", content: title, confirmText: "回到游戏" }, back),
  answer: ask,
  allow: (what, done) => ask({ title: "授权", content: what, confirmText: "允许", cancelText: "拒绝" }, done),
  // Reloading keeps the address, so the next start uses the same account and plans.
  leave: () => location.reload(),
};

const plans: AdPlan[] = ["plays", "fails", "silent", "slow", "twice"];

/** Reads `?account=1002&ads=slow` from the page's address. */
function readAddress() {
  // Named parameters are taken out and the rest stays in `query`: `?ads=slow&from=friend` gives
  // the slow plan and a query of `from` alone.
  const {
    account = "1001",
    ads,
    pay,
    system,
    scene,
    ...query
  } = Object.fromEntries(new URLSearchParams(location.search));
  // A missing or unknown value falls back to "works", as unknown advert plans fall back to
  // "plays".
  const payPlan: PayPlan = pay === "fails" || pay === "silent" ? pay : "works";
  return {
    account,
    payPlan,
    ads: plans.find((plan) => plan === ads) ?? "plays",
    system,
    scene: Number(scene ?? 0),
    query,
  };
}

/** The rest of the URL is the link that the player followed. */
export function openMiniGame() {
  const { account, ads, payPlan, system, scene, query } = readAddress();
  const miniGame = new MiniGameStandIn(developer);
  miniGame.store.plan = payPlan;
  if (system === "iOS") miniGame.system = "iOS 17.2";
  return Object.assign(miniGame, { account, ads, launch: { scene, query } });
}

export function openShell() {
  const { account, ads, payPlan, system, query } = readAddress();
  // Guests have no outside account: they are identified by an id stored on the device.
  if (isTW()) host.storage.setItem("randomUser", account);
  // The address and the files' plan are in place before `launch` runs at the end of this function.
  settings.updateServer = updateServer;
  const files = new StandInFiles(updatePlans.find((plan) => plan === query.update) ?? "same");
  const shell = new ShellStandIn(developer, system === "iOS" ? "iOS" : "Android", files);
  shell.store.plan = payPlan;
  // The account and advert plan are assigned before `launch`, so the shell already has them when
  // it begins.
  return Object.assign(shell, { account, ads }).launch();
}
