import { isWelcoming } from "#core/flows/greetings.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component } from "#engine";
import { hasNews } from "#hud/unlock/UnlockQueue.ts";
import { hideGuide, showGuide, shownStep } from "../machine/machine.ts";
import { getGuideDataStepCnt, getGuideStep, isGuideEnd, setGuideStep } from "../machine/progress.ts";
import { isResuming } from "../machine/resume.ts";

export const isReached = () => LoginData.newGoal.cnt >= LoginData.newGoal.taskValue;

/** Greetings come first, then announcements and interrupted guides, and only then the goals. */
export const isGoalsTurn = () => !isWelcoming() && !hasNews() && !isResuming();

/** Longer guides open with a talk, so their second step is the card's too. */
const stepsWithoutTalk = 3;

/** Asks for the steps of a goal's guide that point at the card; the build views ask for those in between. */
export class TaskGuide extends Component {
  /** The goal whose guide has been started. */
  private goal: { id: number; guide: number } | null = null;

  /** Starts the current goal's guide over, once for each goal. */
  startTaskGuideSchedule() {
    const { id, guide } = LoginData.newGoal;
    if (id === this.goal?.id) return;
    // Its reward has been collected, perhaps before its last step came.
    if (this.goal?.guide) endGuide(this.goal.guide);
    this.goal = { id, guide };
    this.unschedule(this.updateTaskGuide);
    if (!guide || isGuideEnd(guide)) return;
    setGuideStep(guide, isReached() ? getGuideDataStepCnt(guide) - 1 : 0);
    this.schedule(this.updateTaskGuide);
  }

  private updateTaskGuide = () => {
    const { guide } = LoginData.newGoal;
    if (isGuideEnd(guide)) return this.unschedule(this.updateTaskGuide);
    const { _ins: ui } = UIView;
    if (!isGoalsTurn()) {
      if (shownStep()?.guide === guide && ui.isHideAllView(false, ViewType.NewGuideNode)) hideGuide();
      return;
    }
    // An unlock announcement leads on to its own guide, and a talk would darken the ribbon that tells of a rise.
    const isBusy =
      Global.isBuildingPublic || Global.isUnlockWait || Global.isMenuHide || ui.isShow(ViewType.RankUpView);
    if (isBusy || !ui.isHideAllView()) return;
    const count = getGuideDataStepCnt(guide);
    if (isReached()) {
      setGuideStep(guide, count - 1);
      return showGuide(guide, count - 1);
    }
    showGuide(guide, 0);
    if (count > stepsWithoutTalk) showGuide(guide, 1);
  };
}

function endGuide(guide: number) {
  // A step that waits behind a view would come back, and keep the next goal's guide away.
  const shown = shownStep();
  if (shown?.guide === guide && shown.step === getGuideStep(guide)) hideGuide();
  setGuideStep(guide, getGuideDataStepCnt(guide));
}
