import { bounce } from "#core/kit/effects/bounce.ts";
import { Finger, tipAt } from "#core/kit/guide/Finger.tsx";
import { HollowOut } from "#core/kit/guide/HollowOut.ts";
import { TapHint } from "#core/kit/guide/talk.tsx";
import { traitsOf } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { UIView } from "#core/view/UIView.tsx";
import { distance, fill, guard, isTap, Node, reachableAt, stopTweens, type Touch, tween, type Vec2 } from "#engine";
import { getGuideStepInfo } from "../tables/NewGuideProxy.ts";
import { type GuideStepInfo, talkerLeaves } from "../tables/steps.ts";
import { holeAround, isLit } from "./hole.ts";
import { endStep, hideGuide, letGo } from "./machine.ts";
import { NewGuideTalkItem } from "./NewGuideTalkItem.tsx";
import { bringIntoSight, isOnScreen, middleOf, placeOn, viewAround } from "./reach.ts";

/** Seconds in which a new step takes no tap. */
const guardTime = { talk: 0.35, silent: 0.1 };
/** Seconds after which a step without a finger gets one. */
const hesitation = 5;
/** Seconds that the finger takes from a tap beside its target to the target. */
const flight = 0.35;
/** What any touch closes that reaches it. */
const tooltips = [ViewType.ComIconBubble, ViewType.ComIconBubbleRewards];
/** The buttons that close a view. */
const exit = /^e?close(btn)?$|^btn(close|back)$/i;

/** Shows one step of a guide: the dimmed screen with its hole, the talker and the finger. `machine.ts` decides which. */
export class NewGuideNode extends BaseView {
  /** What can be touched through the guide; null when the step has no target, or it is not on the screen. */
  target: Node | null = null;
  /** The step, until it ends. */
  info: GuideStepInfo | null = null;
  /** Whether taps count yet. */
  isCanSkip = false;
  private following: GuideStepInfo | null = null;
  private aim: Vec2 | null = null;
  private hasTried = false;
  /** The step comes back after the player has been let go. */
  private isComeback = false;
  /** Targets that have answered a tap beside them. */
  private known = new WeakSet<Node>();
  /** Another view lies over the target: the guide waits unseen until it has gone. */
  private isAside = false;
  /** While the nodes below the guide are looked at, or get a touch from it. */
  private isLooking = false;
  private hollowOut!: HollowOut;
  private talker!: NewGuideTalkItem;
  private finger = <Finger name="GuideFinger" active={false} />;
  private hint = <TapHint name="BtnNextStepLabel" x={144} active={false} />;
  /** Touches that began while the shown step took taps. */
  private touches = new WeakSet<Touch>();

  override render() {
    return (
      <Node margins={fill}>
        <HollowOut ref={(hole) => (this.hollowOut = hole)} color={0x0b2a45} opacity={185} block="none" margins={fill} />
        <NewGuideTalkItem name="TalkItem" ref={(talker) => (this.talker = talker)} active={false} />
        {this.hint}
        {this.finger}
        <Node
          name="BtnNextStep"
          margins={fill}
          touch={{
            swallow: (place) => !this.isLooking && !this.isAside && !this.isOpenAt(place) && !this.isFreeAt(place),
            start: (touch) => this.isCanSkip && !this.isLooking && !this.lookForObstacle() && this.touches.add(touch),
            move: (touch) => this.touches.has(touch) && !isTap(touch) && this.passOn(touch),
            end: (touch) => this.touches.has(touch) && !touch.isStray && this.tapped(touch),
          }}
        />
      </Node>
    );
  }

  /** Lays a step out. One that comes back does not keep the player from anything. */
  updateGuide(guide: GuideEventType, step: number, isComeback = false) {
    const info = getGuideStepInfo(guide, step);
    if (!info) return hideGuide();
    this.stopStep();
    this.info = info;
    this.isComeback = this.hasTried = isComeback;
    this.following = getGuideStepInfo(guide, step + 1);
    if (!info.keepsMenu) ComponentManager._ins.MainButton?.menuGroup.close();
    // Under a dimmed screen, no touch would close them.
    if (info.MaskType !== "Null") for (const tip of tooltips) if (UIView._ins.isShow(tip)) UIView._ins.hideView(tip);
    if (info.onShow) guard(info.onShow);
    if (info.MaskType === "All") this.hollowOut.nodeSizeAll();
    else this.hollowOut.nodeSize();
    this.findTarget();
    this.talk(info, `${GuideEventType[guide]}_${step + 1}`);
    this.scheduleOnce(() => this.allowTaps(), info.IsTalk ? guardTime.talk : guardTime.silent);
    if (info.StepEndType === "Time") this.scheduleOnce(() => endStep(), info.TimeToNext);
    this.scheduleOnce(() => this.helpOut(), hesitation);
    this.schedule(() => this.findTarget(), 0.1);
  }

  /** Blocks all touches and calls `done` in a later frame, when the talker has left if she has to. */
  leave(done: (isAutoNext: boolean) => void) {
    const { info, following } = this;
    this.stopStep();
    const end = () => done(info?.IsAutoNext ?? false);
    if (info && talkerLeaves(info, following)) this.talker.actionPersonLeave(end);
    else this.scheduleOnce(end);
  }

  override onClose() {
    this.stopStep();
    this.talker.initItem();
    this.hollowOut.nodeSize();
  }

  private stopStep() {
    this.unscheduleAll();
    stopTweens(this.finger);
    this.info = this.target = this.aim = null;
    this.isCanSkip = this.hasTried = this.isComeback = this.finger.active = this.hint.active = false;
    this.stepAside(false);
    this.touches = new WeakSet();
  }

  private talk({ IsTalk, Desc, IsPersonMove, isNoAction, spares }: GuideStepInfo, key: string) {
    const { talker } = this;
    talker.node.active = IsTalk;
    if (!IsTalk) return;
    const override = LoginData.clientData2[key]?.content;
    if (!isNoAction) talker.playTalkAction(override ?? Desc, IsPersonMove);
    talker.keepClearOf(spares?.() ?? this.target);
    this.hint.y = talker.node.y + 96;
    if (override) SoundManager._ins.playEffect(`sound/guide/${Global.language}/${override}`, { exclusive: true });
  }

  private allowTaps() {
    // The target went with its view before it could be tapped.
    if (this.waitsForTarget && this.target?.isValid === false) return endStep();
    this.isCanSkip = true;
    this.hint.active = this.info?.StepEndType === "ClickAny";
  }

  // --- The target ---

  private get waitsForTarget() {
    return this.info?.StepEndType === "Callback" || this.info?.StepEndType === "Manual";
  }

  /** Targets come late, slide in, and are rebuilt with their lists: the hole and the finger follow. */
  private findTarget() {
    const { info } = this;
    if (!info) return;
    const found = isOnScreen(this.target) ? this.target : info.TargetNode?.();
    if (found && found !== this.target) bringIntoSight(found);
    if (isOnScreen(found)) {
      this.pointAt(found, info);
      this.stepAside(this.lookForObstacle() === "view");
    } else if (this.target && this.isCanSkip) {
      // Its view has been closed, or has made room for something else.
      if (info.MaskType === "Null") return letGo(this.target);
      this.target = this.aim = null;
      this.finger.active = false;
      if (info.MaskType === "Node") this.hollowOut.nodeSize();
    }
  }

  private pointAt(target: Node, info: GuideStepInfo) {
    const aim = this.node.toLocal(middleOf(target));
    if (target === this.target && this.aim && distance(aim, this.aim) < 1) return;
    if (info.MaskType === "Node") void this.hollowOut.moveTo(this.aim ? 0.1 : 0.3, holeAround(target, info, this.node));
    ComponentManager._ins.MainButton?.uncover(target);
    this.target = target;
    this.aim = aim;
    stopTweens(this.finger);
    this.finger.getComponent(Finger)!.isFromAbove = info.isFromAbove ?? false;
    this.finger.position = this.tipAt(target);
    this.finger.active = info.IsFinger;
  }

  private tipAt(target: Node) {
    return this.node.toLocal(tipAt(target.worldBox, this.info?.isFromAbove));
  }

  /** Whoever has not tapped the bright place by now gets a finger there. */
  private helpOut() {
    const { info } = this;
    if (!info || info.hasOwnFinger || info.MaskType !== "Node" || !this.waitsForTarget) return;
    this.info = { ...info, IsFinger: true };
    this.aim = null;
  }

  private stepAside(isAside: boolean) {
    this.isAside = isAside;
    this.node.opacity = isAside ? 0 : 255;
  }

  /** What lies over the target: another view, or a cover that will soon be gone. */
  private lookForObstacle(): "view" | "cover" | null {
    const { target } = this;
    if (!this.waitsForTarget || !target?.activeInTree) return null;
    this.isLooking = true;
    // A tooltip lets through the touch that closes it.
    const taker = reachableAt(middleOf(target)).find(
      ({ node, listener }) => !listener.watch && listener.swallow !== false && !this.node.contains(node),
    );
    this.isLooking = false;
    const front = taker?.node;
    const view = viewAround(front);
    if (!front || view === viewAround(target)) return null;
    if (view) return traitsOf(view.viewName as ViewType).leavesScreenFree ? null : "view";
    const { layerMap, guideBlock } = UIView._ins;
    return front === guideBlock || layerMap.highestLayer.contains(front) ? "cover" : null;
  }

  private isOpenAt(place: Vec2) {
    const { info, target } = this;
    if (!this.isCanSkip || !this.waitsForTarget || !target?.activeInTree) return false;
    return target.hit(place) || (info?.others ?? []).some((other) => other()?.hit(place));
  }

  /** Whether a tap beside the target may do what the player wants instead. */
  private isFreeAt(place: Vec2) {
    const { info, target } = this;
    if (!this.isCanSkip || !this.waitsForTarget || !target) return false;
    if (info?.MaskType === "Null") return true;
    // Who has tried a dimmed step may be unable to pay.
    if (!this.hasTried) return false;
    return this.isComeback || this.known.has(target) || exitsOf(target).some((button) => button.hit(place));
  }

  /** What the guide lights around its target is the target to the player, and so is a picture of it. */
  private isMeantAt(place: Vec2) {
    const { info, target, node } = this;
    if (info?.MaskType !== "Node" || info.hasOwnFinger || !target || !this.isOpenAt(placeOn(target))) return false;
    return isLit(holeAround(target, info, node), node.toLocal(place)) || Boolean(info.picture?.()?.hit(place));
  }

  /** A stroke may begin beside what it is to scratch. */
  private passOn(touch: Touch) {
    if (!this.info?.hasOwnFinger || this.isOpenAt(touch.start) || !this.isOpenAt(touch)) return;
    this.touches.delete(touch);
    this.isLooking = true;
    touch.restart(touch);
    this.isLooking = false;
  }

  private tapped(touch: Touch) {
    const { target } = this;
    if (!this.waitsForTarget || !target) return endStep();
    if (this.isOpenAt(touch.start)) {
      if (this.info?.StepEndType === "Manual") this.hasTried = true;
      else if (isTap(touch) || this.isOpenAt(touch)) endStep();
    } else if (this.isFreeAt(touch.start)) {
      if (!isTap(touch)) return;
      this.remind(target, touch.start);
      this.scheduleOnce(() => letGo(target), flight);
    } else if (isTap(touch) && this.isMeantAt(touch.start)) touch.redirect(placeOn(target));
    else this.remind(target, touch.start);
  }

  /** The target and its finger answer a tap beside them. The finger comes from there, so that the eyes follow it. */
  private remind(target: Node, place: Vec2) {
    const { finger } = this;
    this.known.add(target);
    bounce(target);
    if (!finger.active) return;
    const home = this.tipAt(target);
    stopTweens(finger);
    finger.position = this.node.toLocal(place);
    tween(finger)
      .to(flight, { ...home }, "sineInOut")
      .call(() => bounce(finger))
      .start();
  }
}

/** The buttons that close the view around a target. */
const exitsOf = (target: Node) =>
  [...(viewAround(target)?.node.walk() ?? [])].filter(({ name, activeInTree }) => activeInTree && exit.test(name));
