/**
 * The languages that there are texts for, in the order of the columns of the text tables. The first is for everybody
 * whose own is missing.
 */
export const languages = ["zh", "tc"] as const;
export type Language = (typeof languages)[number];

export const languageOf = (code?: string): Language => languages.find((language) => language === code) ?? languages[0];
