/** The prestige that earns each title, from title 1. The chat shows it as a badge beside the name. */
export const titlePrestige = [1000, 3000, 6000];

/** 0 is no title. */
export const titleAt = (prestige = 0) => titlePrestige.filter((need) => prestige >= need).length;
