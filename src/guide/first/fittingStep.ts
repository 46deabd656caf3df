import type { IslandBuild } from "#core/data/wire.ts";
import { GuideFirstStep as Step } from "#core/tables/GuideEventType.ts";
import { clamp } from "#engine";

/** The first and last step that fit each number of finished building steps of the first shop. */
const stepsByWork: [first: Step, last: Step][] = [
  [Step.Build_Clear_1, Step.Build_Clear_1],
  [Step.Build_Clear_2, Step.Build_Clear_2],
  [Step.Build_Fix, Step.Build_Fix_Click],
];

/**
 * The step from which the first guide goes on. A step ends with the tap, not with the server's reply, so the saved
 * progress can be ahead of the first shop, or behind it.
 */
export function fittingStep(saved: Step, shop: Pick<IslandBuild, "finish" | "decorate" | "nextDecorate"> | null): Step {
  if (saved < Step.Build_Clear_1) return saved;
  // The visitors' show is not repeated.
  if (shop?.finish) return Math.max(saved, Step.Visitor_Leave);
  if (shop && !shop.nextDecorate.length) return clamp(saved, Step.Build_Open, Step.Build_Open_Click);
  const [first, last] = stepsByWork[shop?.decorate.length ?? 0] ?? stepsByWork.at(-1)!;
  return clamp(saved, first, last);
}
