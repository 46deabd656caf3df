/*
 * Holds the sign-in page and the task page behind two tabs and decides which of them comes first.
 * The pages report back through `onDone` and `onGo`: the first may close the dialog after a
 * greeting, the second leads to where a task is done. While the tasks are locked, only the sign-in
 * is selected on opening.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isWelcoming } from "#core/flows/greetings.ts";
import { Dialog, Tabs } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Node, use } from "#engine";
import { SignPage } from "./SignPage.tsx";
import { TaskPage } from "./TaskPage.tsx";

declare module "#core/feature.ts" {
  interface Views {
    /** `index` 0 asks for the sign-in, 1 for the tasks; `callback` is called when the view closes. */
    DailyWelfareView: { index?: number; callback?: () => void } | undefined;
  }
}

const [signTab, tasksTab] = [0, 1];
/** The step of their guide that points at the tasks' tab. */
const tasksStep = 3;

/** The day's sign-in and tasks. */
export class DailyWelfareView extends BaseView<"DailyWelfareView"> {
  override readonly hasBanner = true;
  private pages = use(TabPages, { showsFirstAnyway: true });
  /**
   * Read once for each view, so an unlock shows at the next opening.
   */
  private hasTasks = DataProxy.isUnlockFeature(FeatureType.Task);

  override render() {
    const tabs = (
      <Tabs
        names={["ui_sign1", "ui_daily_task1"]}
        dots={["dailySign", "dailyTask"]}
        width={620}
        active={this.hasTasks}
        ref={(group) => (this.pages.tabs = group)}
      />
    );
    // The guide finds them by these names.
    for (const [index, tab] of tabs.children[0]!.children.entries()) tab.name = `Toggle${index + 1}`;
    return (
      <Dialog title="ui_sign15" width={680} spacing={14} onClose={() => this.close()}>
        {tabs}
        <Node size={[620, 760]} components={[this.pages, use(MenuCover, {})]}>
          <SignPage onDone={() => this.leaveGreeting()} />
          <TaskPage onGo={(code) => this.goTo(code)} />
        </Node>
      </Dialog>
    );
  }

  override onOpen() {
    // A wanted index wins, even 0, because `??` replaces only null and undefined. Otherwise a
    // player who has signed today gets the tasks, and others the sign-in.
    const wanted = this.data?.index ?? (LoginData.todaySign ? tasksTab : signTab);
    this.pages.select(this.hasTasks ? wanted : signTab);
  }

  override draw() {
    this.pages.refresh();
  }

  /** Whoever has opened it by hand may want to look around. */
  private leaveGreeting() {
    // Closes only during the greeting, and stays open when the guide is at step 3, which needs the
    // tasks' tab on the screen. Without a guide service the step is undefined and the view closes.
    if (isWelcoming() && services.getGuideStep?.(GuideEventType.GuideDayTask) !== tasksStep) this.close();
  }

  private goTo(code: string) {
    // Signing in happens in this same dialog, so it switches the tab; other codes navigate away
    // and close it.
    if (code === "sign") return this.pages.select(signTab);
    DataProxy.gotoAimNew(code);
    this.close();
  }

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideDayTask, tasksStep);
  }

  override onClose() {
    this.data?.callback?.();
    services.showInter?.();
  }
}
