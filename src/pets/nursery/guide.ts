import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";

/** The steps of the pet guide that the home, the nursery, the reveal and the pairing ask for. */
export const PetGuideStep = {
  puppy: 2,
  feedInBed: 3,
  awake: 4,
  stroke: 5,
  grown: 6,
  takeAdult: 8,
  secondDog: 9,
  freeBed: 10,
  firstParent: 11,
  secondParent: 12,
  pair: 13,
  farewell: 14,
} as const;

/** Shows that one of the steps at which the guide stands, if any. */
export function showPetGuide(...steps: number[]) {
  for (const step of steps) services.showGuide?.(GuideEventType.GuidePet, step);
}

export const isPetGuideAt = (...steps: number[]) =>
  steps.includes(services.getGuideStep?.(GuideEventType.GuidePet) ?? -1);

/** The steps that can begin when the home or the yard has opened. */
export const showOpeningGuide = () =>
  showPetGuide(PetGuideStep.puppy, PetGuideStep.feedInBed, PetGuideStep.secondDog, PetGuideStep.freeBed);

/** Whether the guide goes on in a view that a bed opens, which a restart has closed. */
export const isBehindBed = () =>
  isPetGuideAt(
    PetGuideStep.awake,
    PetGuideStep.stroke,
    PetGuideStep.firstParent,
    PetGuideStep.secondParent,
    PetGuideStep.pair,
  );
