import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { stage } from "#engine";
import { shownStep } from "#guide/machine/machine.ts";
import type { NewGuideNode } from "#guide/machine/NewGuideNode.tsx";
import type { Player } from "./Player.ts";
import { middleOf } from "./screen.ts";

export interface GuideWalk {
  /** Stops when the guide has come to this step, without waiting for it to show; by default at the guide's end. */
  until?: number;
  /** What the player does at a step instead of a tap, such as a drag. */
  at?: Record<number, () => Promise<unknown>>;
  /** Seconds to wait for each step. */
  patience?: number;
  /** Taps every target a second time, as an impatient player does. */
  twice?: boolean;
}

const mostTaps = 100;
export const guideView = () => UIView._ins.getViewComponent<NewGuideNode>(ViewType.NewGuideNode);

/**
 * Walks a guide as a player does: taps talks away, and taps where it points until the step ends. Fails when a step does
 * not come, when its target is missing, or when that cannot be tapped.
 */
export async function followGuide(
  game: Player,
  guide: GuideEventType,
  { until, at = {}, patience = 20, twice = false }: GuideWalk = {},
) {
  const progress = () => services.getGuideStep!(guide);
  const end = until ?? services.getGuideDataStepCnt!(guide);
  for (let taps = 0; progress() < end; taps++) {
    const step = progress();
    const name = `step ${step} of ${GuideEventType[guide]}`;
    if (taps > mostTaps) throw new Error(`${name} does not end`);
    const isReady = () => shownStep()?.guide === guide && guideView()?.isCanSkip;
    await game.until(() => progress() !== step || isReady(), patience, name);
    if (progress() === step) await (at[step]?.() ?? tapStep(game, name, twice));
  }
  // The talker leaves.
  await game.play(0.6);
}

async function tapStep(game: Player, name: string, twice: boolean) {
  const view = guideView()!;
  const { info } = view;
  const isOver = () => view.info !== info;
  if (info?.TargetNode) await game.until(() => isOver() || view.target, 3, `the target of ${name}`);
  // The reply to an earlier tap may still end a manual step.
  if (info?.StepEndType === "Manual") await game.play(0.5);
  if (isOver()) return;
  // A building has no listener of its own: the map under it takes the tap.
  if (view.target?.outline) await game.tapAt(view.target.toWorld());
  else if (view.target && info?.StepEndType !== "ClickAny") {
    const place = middleOf(view.target);
    await game.tap(view.target);
    if (twice && place) await game.tapAt(place);
  } else await game.tapAt(stage.centre);
}
