import type { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { Target } from "./targets.ts";

/** Ends on a tap anywhere; on a tap on the target; after `TimeToNext` seconds; or by `nextGuide`. */
export type GuideStepEndType = "ClickAny" | "Callback" | "Time" | "Manual";
/** Dims the whole screen, all but a hole around the target, or nothing. */
export type GuideMaskType = "All" | "Node" | "Null";

export interface GuideStepInfo {
  StepEndType: GuideStepEndType;
  MaskType: GuideMaskType;
  TargetNode?: Target;
  /** Players also tap this for the target: what its button opens, or who asks for it. */
  picture?: Target;
  /** What the player may choose instead of the target. */
  others?: Target[];
  /** Called once when the step comes up, before its target is looked for. */
  onShow?: () => void;
  PassMaskShape: "Rect" | "Circle";
  IsTalk: boolean;
  /** The talker slides in before she speaks. */
  IsPersonMove: boolean;
  /** The text key of what she says. */
  Desc: TextKey | "";
  IsFinger: boolean;
  /** Below the target the finger would lie over another button. */
  isFromAbove?: boolean;
  /** The view points at the target itself. */
  hasOwnFinger?: boolean;
  TimeToNext: number;
  /** Widens the hole, in the space of the target's parent. */
  ExRect: [left: number, top: number, right: number, bottom: number];
  /** The next step follows without being asked for. */
  IsAutoNext: boolean;
  /** The talker leaves at the end of the step, whatever follows. */
  IsLeave?: boolean;
  /** The talker stays as the step before left her. */
  isNoAction?: boolean;
  /** The main screen's pop-up menu stays open. Other steps close it, since it may cover their target. */
  keepsMenu?: boolean;
  /** What the talker leaves in sight, if not the target. */
  spares?: Target;
  /** It only leads out of the view. */
  isWayOut?: boolean;
}

export type GuideTables = Partial<Record<GuideEventType, GuideStepInfo[]>>;

type Change = Partial<GuideStepInfo>;

const plain: GuideStepInfo = {
  StepEndType: "Callback",
  MaskType: "Node",
  PassMaskShape: "Circle",
  IsTalk: false,
  IsPersonMove: false,
  Desc: "",
  IsFinger: true,
  TimeToNext: 0,
  ExRect: [0, 0, 0, 0],
  IsAutoNext: false,
};

/** The finger points through a round hole at a target, and a tap on that ends the step. */
export const tap = (TargetNode?: Target, ...changes: Change[]): GuideStepInfo =>
  Object.assign({ ...plain, TargetNode }, ...changes);

/** The talker comes in over the dimmed screen, and a tap anywhere ends the step. */
export const talk = (text: TextKey, ...changes: Change[]) =>
  tap(undefined, says(text), { StepEndType: "ClickAny", MaskType: "All", IsFinger: false }, ...changes);

export const says = (Desc: TextKey): Change => ({ Desc, IsTalk: true, IsPersonMove: true });
/** A talk about a target, which is left undimmed. */
export const about = (TargetNode: Target): Change => ({ TargetNode, MaskType: "Node", PassMaskShape: "Rect" });
export const margins = (left: number, top = left, right = left, bottom = top): Change => ({
  ExRect: [left, top, right, bottom],
});
export const auto: Change = { IsAutoNext: true };
export const pictured = (picture: Target): Change => ({ picture });
export const orAnyOf = (others: Target[]): Change => ({ others });
/** The talker is there at once. */
export const still: Change = { IsPersonMove: false };
export const manual: Change = { StepEndType: "Manual" };
export const undimmed: Change = { MaskType: "Null" };
export const rect: Change = { PassMaskShape: "Rect" };
export const fromAbove: Change = { isFromAbove: true };
export const noFinger: Change = { IsFinger: false };
export const wayOut: Change = { isWayOut: true };

/** She stays only for a talk that flows straight into another. */
export function talkerLeaves(step: GuideStepInfo, next: GuideStepInfo | null): boolean {
  if (!next || step.IsLeave) return true;
  const talksOn = step.IsAutoNext && next.IsTalk && !next.IsPersonMove;
  return step.IsTalk && !step.isNoAction && !talksOn;
}
