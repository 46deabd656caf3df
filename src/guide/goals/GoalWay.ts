import { gotoAimNew } from "#core/flows/navigation/navigation.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { pointAt } from "#core/view/hands.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { facilityButton, shopButton } from "#town/builds/hands.ts";
import { getPublicCanBuildIndex, islandData } from "#town/model/IslandProxy.ts";
import { shownStep } from "../machine/machine.ts";

/** In milliseconds. The first look waits until a panel is in, since a guide step that comes then hides the finger. */
const poll = { first: 600, every: 100, atMost: 5000 };
const beside = { x: 60, y: -10 };

/** Places the finger; false while the view is not there yet. */
type Pointer = () => boolean;

/** Leads to where the current goal is worked on, and points at the button there. */
export class GoalWay {
  /** Replaces the goal's own navigation code. */
  gotoType: string | null = null;
  private timer: number | null = null;

  gotoGoalAim() {
    const { gotoNew } = LoginData.newGoal;
    const code = this.gotoType || gotoNew;
    const { _ins: ui } = UIView;
    this.stop();
    if (ui.isShow(ViewType.MergeView) && code !== "littlePetShop") ui.destroyView(ViewType.MergeView);
    else if (ui.isShow(ViewType.PetNewView)) {
      if (gotoNew === "pet") return;
      ui.destroyView(ViewType.PetNewView);
    }
    const pointer = Object.entries(pointers).find(([word]) => code.includes(word))?.[1];
    gotoAimNew(code, { done: () => pointer && this.look(pointer, poll.first, clock.now + poll.atMost) });
  }

  stop() {
    clock.cancel(this.timer);
  }

  /** Gives up in the end: a view that was refused must not get a stray finger when it opens much later. */
  private look(pointer: Pointer, wait: number, until: number) {
    this.stop();
    this.timer = clock.after(wait, () => {
      if (!pointer() && clock.now < until) this.look(pointer, poll.every, until);
    });
  }
}

/** A guide's step has a finger of its own. */
function point(...[view, target, options]: Parameters<typeof pointAt>) {
  if (!shownStep()) pointAt(view, target, options);
}

/** Points at the button that a word in the goal's type names. */
const buttonIn =
  (view: ViewType, buttons: Record<string, string>): Pointer =>
  () => {
    if (!ComponentManager._ins.find(view, "View")) return false;
    const button = Object.entries(buttons).find(([word]) => LoginData.newGoal.taskType.includes(word))?.[1];
    if (button) Global.isNewGoalGuide = true;
    point(view, button, beside);
    return true;
  };

function facilityRow() {
  const [island, named] = (LoginData.newGoal.gotoNew.split("buildPublic")[1] ?? "").split("_").map(Number);
  const facility = named ?? islandData.publics[getPublicCanBuildIndex()]?.id;
  if (!facility) return true;
  const button = facilityButton(facility);
  if (island !== islandData.islandIdx || !button) return false;
  Global.isNewGoalGuide = true;
  point(ViewType.BuildCreateView, button);
  return true;
}

function nextOfShop() {
  const button = shopButton();
  point(ViewType.BuildCreateView, button);
  return Boolean(button);
}

function rollButton() {
  const button = ComponentManager._ins.find(ViewType.NewDiceView, "BtnRoll");
  pointAt(ViewType.NewDiceView, button, { parent: "BtnRoll" });
  return Boolean(button);
}

/** By a word in the navigation code; the first that it contains counts. */
const pointers: Record<string, Pointer> = {
  upgrade: buttonIn(ViewType.BuildLevelUpView, { Output: "BtnUpgrade", Extend: "BtnUpgrade", Capacity: "BtnServer" }),
  visitor: buttonIn(ViewType.BuildVisitorView, { Stream: "BtnUpgrade", Capacity: "BtnCapacity" }),
  buildPublic: facilityRow,
  dice: rollButton,
  build: nextOfShop,
};
