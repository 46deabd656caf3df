/*
 * Turns a grade and stage into the name shown to the player, using the current season's values,
 * read at each call, when none are given.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { smash } from "./season.ts";

const kingGrade = 7;
export const starsPerStage = 3;

export const isKing = (grade = smash.Data.grade) => grade >= kingGrade;

export const getStageString = (stage: number) => ["I", "II", "III", "IV", "V"][stage - 1] ?? "";

/** The king grade has no numeral; an unknown grade has no name. */
export function getGradeName(grade = smash.Data.grade, stage = smash.Data.stage, withoutNumeral = false): string {
  const rows = LoginData.gradeConfigs;
  // The king grade takes the last row whatever its stage, so that row has to stay at the end of
  // the table; other grades need an exact match of both.
  const row = isKing(grade) ? rows.at(-1) : rows.find((one) => one.grade === grade && one.stage === stage);
  if (!row) return "";
  const name = i18n.t(row.name);
  return isKing(grade) || withoutNumeral ? name : `${name} ${getStageString(stage)}`;
}
