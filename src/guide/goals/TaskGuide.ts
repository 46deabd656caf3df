import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component } from "#engine";
import { showGuide } from "../machine/machine.ts";
import { getGuideDataStepCnt, isGuideEnd, setGuideStep } from "../machine/progress.ts";

export const isReached = () => LoginData.newGoal.cnt >= LoginData.newGoal.taskValue;

/** Longer guides open with a talk, so their second step is the card's too. */
const stepsWithoutTalk = 3;

/** Asks for the steps of a goal's guide that point at the card; the build views ask for those in between. */
export class TaskGuide extends Component {
  /** The goal whose guide has been started. */
  private goalId: number | null = null;

  /** Starts the current goal's guide over, once for each goal. */
  startTaskGuideSchedule() {
    const { id, guide } = LoginData.newGoal;
    if (id === this.goalId) return;
    this.goalId = id;
    this.unschedule(this.updateTaskGuide);
    if (!guide || isGuideEnd(guide)) return;
    setGuideStep(guide, isReached() ? getGuideDataStepCnt(guide) - 1 : 0);
    this.schedule(this.updateTaskGuide);
  }

  private updateTaskGuide = () => {
    // An unlock announcement leads on to its own guide.
    if (Global.isBuildingPublic || Global.isUnlockWait || Global.isMenuHide || !UIView._ins.isHideAllView()) return;
    const { guide } = LoginData.newGoal;
    const count = getGuideDataStepCnt(guide);
    if (isGuideEnd(guide)) return this.unschedule(this.updateTaskGuide);
    if (isReached()) {
      setGuideStep(guide, count - 1);
      showGuide(guide, count - 1);
      return this.unschedule(this.updateTaskGuide);
    }
    showGuide(guide, 0);
    if (count > stepsWithoutTalk) showGuide(guide, 1);
  };
}
