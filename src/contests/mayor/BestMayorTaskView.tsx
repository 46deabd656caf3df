/*
 * Lists the season's tasks with their experience and progress, and sends the player to where a
 * task is done. The rows are built from the shared season record on each draw. Going to a task
 * leaves the pass altogether, as this dialog and the main pass view beneath it are both removed.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { Bar, Caption, colours, Dialog, ItemRow, Line, Name, Scroll, Tile } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Node } from "#engine";
import { BestMayorProxy, mayorPass } from "./BestMayorProxy.ts";
import type { BestMayorTask } from "./wire.ts";

/** The season's tasks. They give their experience by themselves, so there is nothing to claim. */
export class BestMayorTaskView extends BaseView {
  override readonly hasBanner = true;
  override readonly record = mayorPass;
  private tasks!: Node;

  override render() {
    return (
      <Dialog title="ui_battle_pass4" width={690} spacing={16} closeSound="normal_btn" onClose={() => this.close()}>
        <Scroll width={630} most={790} spacing={10} ref={(tasks) => (this.tasks = tasks)} />
        <Line text="ui_battle_pass23" fontSize={24} />
      </Dialog>
    );
  }

  override draw() {
    // The rows hold no state of their own, so throwing them away and building them anew is enough
    // to follow the record.
    this.tasks.removeChildren();
    for (const task of BestMayorProxy.getData().tasks)
      this.tasks.add(<BestMayorTaskItem task={task} onGo={() => this.jumpTo(task.go)} />);
  }

  /** Step 4 points at the button that opens this view; a quick player is here before it shows. */
  override onEffectComplete() {
    // The fourth step is finished before the fifth is shown. Both calls are optional because the
    // guide service may not be present.
    services.nextGuide?.(GuideEventType.GuideUnlockBestMayor, 4);
    services.showGuide?.(GuideEventType.GuideUnlockBestMayor, 5);
  }

  private jumpTo(code: string) {
    // The jump comes first, then both pass views go, so that they do not stay open over the place
    // the player was sent to.
    DataProxy.gotoAimNew(code);
    this.close();
    UIView._ins.destroyView(ViewType.BestMayorView);
  }
}

function BestMayorTaskItem({ task, onGo }: { task: BestMayorTask; onGo: () => void }) {
  const { des, need, val, exp, finishCnt, type } = task;
  // The login task is finished by being here at all, so val and need are ignored for it: the bar
  // gets 1 of 1 and the count line is left out.
  const isLogin = type === "enter";
  // A full bar pays by itself and begins anew, unless the day's limit is reached.
  const isDone = isLogin || val >= need;
  const tile = (
    <Tile src="image/bestMayor/exp" colour="purple" size={[104, 104]} share={0.66}>
      <Caption name="Exp" string={`+${exp}`} y={-32} fontSize={28} outlineColor={colours.purpleEdge} />
    </Tile>
  );
  // Of the button's states two are used. With val 3 and need 5 it is "locked" and leads to the
  // task; with 5 of 5 it is "claimed". Both callbacks are the same jump, since no claim exists.
  const action = (
    <ClaimButton
      state={isDone ? "claimed" : "locked"}
      texts={{ claimed: "ui_battle_pass40" }}
      onGo={onGo}
      onClaim={onGo}
    />
  );
  // A finished row gets no click handler, while an open one reacts over its whole area just as its
  // button does.
  return (
    <ItemRow name="BestMayorTaskItem" size={[590, 146]} tile={tile} action={action} onClick={isDone ? undefined : onGo}>
      <Name text={des} values={{ 1: formatNum(need) }} fontSize={28} />
      <Bar name="Progress" size={[260, 32]} max={isLogin ? 1 : need} value={isLogin ? 1 : val} />
      {!isLogin && <Line name="Count" text="ui_battle_pass31" values={{ 1: finishCnt }} fontSize={22} />}
    </ItemRow>
  );
}
