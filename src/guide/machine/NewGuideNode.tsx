import { Finger } from "#core/kit/guide/Finger.tsx";
import { HollowOut } from "#core/kit/guide/HollowOut.ts";
import { TapHint } from "#core/kit/guide/talk.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { distance, fill, guard, inRect, isTap, Node, stage, type Touch, type Vec2 } from "#engine";
import { getGuideStepInfo } from "../tables/NewGuideProxy.ts";
import { type GuideStepInfo, talkerLeaves } from "../tables/steps.ts";
import { holeAround, middleOf } from "./hole.ts";
import { endStep, hideGuide } from "./machine.ts";
import { NewGuideTalkItem } from "./NewGuideTalkItem.tsx";

/** Seconds in which a new step takes no tap. */
const guardTime = { talk: 0.35, silent: 0.1 };
/** A player who has tried a manual step's target and then taps beside it this often is let go: they may be unable to pay. */
const tapsToGiveUp = 4;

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
  private tapsBeside = 0;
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
            swallow: (place) => !this.isOpenAt(place),
            start: (touch) => this.isCanSkip && this.touches.add(touch),
            end: (touch) => this.touches.has(touch) && this.tapped(touch),
          }}
        />
      </Node>
    );
  }

  /** Lays a step out. */
  updateGuide(guide: GuideEventType, step: number) {
    const info = getGuideStepInfo(guide, step);
    if (!info) return hideGuide();
    this.stopStep();
    this.info = info;
    this.following = getGuideStepInfo(guide, step + 1);
    if (!info.keepsMenu) ComponentManager._ins.MainButton?.menuGroup.close();
    if (info.onShow) guard(info.onShow);
    if (info.MaskType === "All") this.hollowOut.nodeSizeAll();
    else this.hollowOut.nodeSize();
    this.findTarget();
    this.talk(info, `${GuideEventType[guide]}_${step + 1}`);
    this.scheduleOnce(() => this.allowTaps(), info.IsTalk ? guardTime.talk : guardTime.silent);
    if (info.StepEndType === "Time") this.scheduleOnce(() => endStep(), info.TimeToNext);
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
    this.info = this.target = this.aim = null;
    this.isCanSkip = this.hasTried = this.finger.active = this.hint.active = false;
    this.tapsBeside = 0;
    this.touches = new WeakSet();
  }

  private talk({ IsTalk, Desc, IsPersonMove, isNoAction }: GuideStepInfo, key: string) {
    const { talker } = this;
    talker.node.active = IsTalk;
    if (!IsTalk) return;
    const override = LoginData.clientData2[key]?.content;
    if (!isNoAction) talker.playTalkAction(override ?? Desc, IsPersonMove);
    talker.keepClearOf(this.aim);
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
    if (isOnScreen(found)) this.pointAt(found, info);
    else if (this.target && this.isCanSkip) {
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
    this.aim = this.finger.position = aim;
    this.finger.active = info.IsFinger;
  }

  private isOpenAt(place: Vec2) {
    return this.isCanSkip && this.waitsForTarget && Boolean(this.target?.activeInTree && this.target.hit(place));
  }

  private tapped(touch: Touch) {
    if (!this.waitsForTarget || !this.target) return endStep();
    if (!this.isOpenAt(touch.start)) {
      if (this.hasTried && ++this.tapsBeside >= tapsToGiveUp) hideGuide();
    } else if (this.info?.StepEndType === "Manual") {
      this.hasTried = true;
      this.tapsBeside = 0;
    } else if (isTap(touch) || this.isOpenAt(touch)) endStep();
  }
}

function isOnScreen(node: Node | null | undefined): node is Node {
  const { width, height } = stage;
  return Boolean(node?.activeInTree && node.width && inRect(middleOf(node), { x: 0, y: 0, width, height }));
}
