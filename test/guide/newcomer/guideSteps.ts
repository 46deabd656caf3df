import { services } from "#core/plugins.ts";
import { allGuides, GuideEventType } from "#core/tables/GuideEventType.ts";
import { Button, stage } from "#engine";
import type { StepRequest } from "#guide/machine/machine.ts";
import { scratch } from "../../board/scratch.ts";
import { guideView } from "../../driver/guides.ts";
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

/** These begin anew, as long as what they teach has not been done. */
export const startsOver = (guide: string) => /Task_|Lottery|Video/.test(guide);

export const unfinishedGuides = () =>
  allGuides
    .filter((guide) => services.getGuideStep!(guide) > 0 && !services.isGuideEnd!(guide))
    .map((guide) => nameOf({ guide, step: services.getGuideStep!(guide) }))
    .filter((name) => !startsOver(name));

/** Taps twice at a button that the shown step does not point at, if there is one. */
export async function tapBeside(game: Game): Promise<boolean> {
  const view = guideView();
  if (!view?.isCanSkip || !view.target || view.info?.StepEndType === "ClickAny") return false;
  const { target } = view;
  const place = stage.root
    .findComponents(Button)
    .filter(
      ({ node }) => node.activeInTree && !node.contains(target) && !target.contains(node) && !view.node.contains(node),
    )
    .map(({ node }) => middleOf(node))
    .find((middle) => middle && !target.hit(middle));
  if (!place) return false;
  for (let tap = 0; tap < 2; tap++) await game.tapAt(place);
  return true;
}

/** Does what the shown step asks for. Returns what is wrong with the step, if anything. */
export async function followStep(game: Game, step: StepRequest): Promise<string | null> {
  const view = guideView();
  const info = view?.info;
  if (!info || !view.isCanSkip) {
    await game.play(0.2);
    return null;
  }
  const needsTarget = info.TargetNode && info.StepEndType !== "ClickAny";
  const gesture = gestures[nameOf(step)];
  // A building has no listener of its own: the map under it takes the tap.
  const obstacle = ({ target } = view) => {
    if (target) return !target.outline && !gesture && obstacleTo(target);
    // Words that dim nothing are worth a tap by themselves.
    return (!info.IsTalk || info.MaskType !== "Null") && "its target is missing";
  };
  for (let waited = 0; needsTarget && view.info === info && obstacle() && waited < patience; waited += 0.2)
    await game.play(0.2);
  if (view.info !== info) return null;
  const { target } = view;
  const fault = (needsTarget && obstacle()) || null;
  if (gesture) await gesture(game);
  else await game.tapAt(needsTarget && target ? (target.outline ? target.toWorld() : middleOf(target)!) : stage.centre);
  return fault;
}
