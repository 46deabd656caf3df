import { dealDayNightTime } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { platform } from "#core/platform.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType, GuideFirstStep as Step } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { refreshEntries } from "#core/view/entries.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { getBuildById } from "#town/model/IslandProxy.ts";
import { showGuide, shownStep } from "../machine/machine.ts";
import { getGuideStep, setGuideStep } from "../machine/progress.ts";
import { fittingStep } from "./fittingStep.ts";
import { announceInvest, askName } from "./talks.ts";

const { GuideFirst } = GuideEventType;
const firstShop = 1;

/** Seconds on the bare main screen after which the guide picks the player up again. */
const longestIdle = 3;

async function blockFor(ms: number) {
  const { guideBlock } = UIView._ins;
  guideBlock.active = true;
  await clock.wait(ms);
  guideBlock.active = false;
}

/** Takes the first guide up where the player has left it, and again when a failed request leaves them with no step. */
async function initGuides() {
  if (!DataProxy.isGuide()) return;
  // At the very first step the story is on the screen, and asks for the name itself.
  if (getGuideStep(GuideFirst) === Step.UserInfo) await blockFor(500);
  else resume();
  const { _ins: ui } = UIView;
  for (let seconds = 0; DataProxy.isGuide(); await clock.wait(1000)) {
    const isIdle = !shownStep() && !ui.guideBlock.active && ui.isHideAllView();
    seconds = isIdle ? seconds + 1 : 0;
    if (seconds <= longestIdle) continue;
    seconds = 0;
    resume();
  }
}

function resume() {
  const saved = getGuideStep(GuideFirst);
  if (saved === Step.UserInfo || (saved === Step.Invest && !LoginData.stat.rename)) {
    setGuideStep(GuideFirst, Step.UserInfo);
    askName();
  } else if (saved === Step.Invest) announceInvest();
  else if (saved === Step.Invest_Click) services.startInvest?.();
  else resumeBuilding(fittingStep(saved, getBuildById(firstShop)));
}

function resumeBuilding(step: Step) {
  if (step === Step.Build_Upgrade_Close) {
    setGuideStep(GuideFirst, step + 1);
    return restoreMainScreen();
  }
  setGuideStep(GuideFirst, step);
  if (step >= Step.Build_Upgrade) reopen(() => openView(ViewType.BuildLevelUpView, firstShop));
  else if (step >= Step.Build_Clear_1 && step < Step.Visitor) reopen(() => services.buildBtnClick?.());
  else showGuide(GuideFirst, step);
}

/** Opens the panel in which the step takes place, once the main screen has come in. The panel asks for the step. */
function reopen(open: () => void) {
  clock.after(1000, open);
  return blockFor(1500);
}

function guideShowBuild() {
  EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
}

function guideOver() {
  restoreMainScreen();
  platform.logEvent("guideFinish", 1);
}

/** Brings back all that was held back during the guide, and starts day and night. */
function restoreMainScreen() {
  refreshEntries();
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  EventCenter.dispatchEvent("SPEED_UP_START");
  EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
  EventCenter.dispatchEvent(EventConst.RefreshOnline);
  HttpServer._ins.postReq(ServerMsg.player_unlock_day_night, {}, ({ dayNight }) => {
    if (!dayNight) return;
    LoginData.dayNight = dayNight;
    dealDayNightTime();
  });
}

/** The main screen's share in the first guide. */
export const firstGuideHooks: MainScreenHooks = {
  onOpen: initGuides,
  handlers: { [EventConst.guideShowBuild]: guideShowBuild, [EventConst.GuideFirstOver]: guideOver },
};
