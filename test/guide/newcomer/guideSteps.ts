import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { stage } from "#engine";
import type { StepRequest } from "#guide/machine/machine.ts";
import type { NewGuideNode } from "#guide/machine/NewGuideNode.tsx";
import { scratch } from "../../board/scratch.ts";
import { middleOf, obstacleTo } from "../../driver/screen.ts";
import type { Game } from "../../driver.ts";

/** Seconds in which a step's target must have come within reach. */
const patience = 8;

async function mergeUpToTree(game: Game) {
  const cell = (key: number) => `MergeView/boardBg/${key}`;
  for (const [from, to] of [
    [54, 55],
    [45, 44],
    [44, 54],
    [54, 55],
  ] as const)
    await game.drag(cell(from), cell(to));
}

/** The steps that ask for more than a tap. */
const gestures: Record<string, (game: Game) => Promise<void>> = {
  "GuideLottery 1": (game) => scratch(game, "LuckyNumber"),
  "GuideLottery 3": (game) => scratch(game, "Card0"),
  "GuideMerge 3": mergeUpToTree,
};

export const nameOf = ({ guide, step }: StepRequest) => `${GuideEventType[guide]} ${step}`;

/** Does what the shown step asks for. Returns what is wrong with the step, if anything. */
export async function followStep(game: Game, step: StepRequest): Promise<string | null> {
  const view = UIView._ins.getViewComponent<NewGuideNode>(ViewType.NewGuideNode);
  const info = view?.info;
  if (!info || !view.isCanSkip) {
    await game.play(0.2);
    return null;
  }
  const needsTarget = info.TargetNode && info.StepEndType !== "ClickAny";
  const gesture = gestures[nameOf(step)];
  // A building has no listener of its own: the map under it takes the tap.
  const obstacle = ({ target } = view) =>
    target ? !target.outline && !gesture && obstacleTo(target) : "its target is missing";
  for (let waited = 0; needsTarget && view.info === info && obstacle() && waited < patience; waited += 0.2)
    await game.play(0.2);
  if (view.info !== info) return null;
  const { target } = view;
  const fault = (needsTarget && obstacle()) || null;
  if (gesture) await gesture(game);
  else await game.tapAt(needsTarget && target ? (target.outline ? target.toWorld() : middleOf(target)!) : stage.centre);
  return fault;
}
