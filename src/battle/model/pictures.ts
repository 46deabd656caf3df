import { anyBelow } from "#core/utils/random.ts";
import { smash } from "./season.ts";

export const smashImages = "image/miniGames/petSmash/";
export const smashSpines = "spine/miniGames/petSmash/";

export const mainImage = (name: string) => `${smashImages}image/main/${name}`;
export const passImage = (name: string) => `${smashImages}image/battlePass/${name}`;

export const getGradeIcon = (grade = smash.Data.grade) => `${smashImages}badge/icon_badge${grade}`;
export const getGradeTitleBg = (grade: number) => `${smashImages}image/open/title_badge${grade}`;

/** Append "1" for the badge's entry, "2" for its idling and "3" for its exit. */
export const getGradeSpineAnim = (grade = smash.Data.grade) => `badge${grade}_`;

export const getNatureImage = (nature: number) => `image/comPet/quality/nature${nature}_0`;
export const getPropIcon = (property: number) => `${smashImages}image/battle/icon_${property + 1}`;

/** Each attribute has two faces of the die; these are the first of them. */
const firstFaces = [1, 5, 3];
export const getDiceImage = (property: number) =>
  `${smashImages}dice/shaizi${(firstFaces[property] ?? 0) + anyBelow(2)}`;

export const getEmjIcon = (isHappy: boolean) =>
  `${smashImages}image/battle/expression${isHappy ? 1 : 2}_${1 + anyBelow(3)}`;
