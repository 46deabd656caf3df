import type { TextKey } from "#core/tables/TextKey.ts";

/** The path of one of the race's pictures. */
export const racePicture = (name: string) => `image/miniGames/balloonGuild/main/${name}`;

export const raceSkeleton = (name: string) => `spine/miniGames/balloonGuild/${name}`;

export const gradeEmblem = (grade: number) => racePicture(`competition/competition_${grade}`);

/** The text key of a grade's name. */
export const gradeName = (grade: number) => `guildMatch${grade}` as TextKey;

export const boxPicture = (icon: number, isOpen = false) => `image/kit/chest_${isOpen ? "open" : "shut"}${icon}`;

export const scoreIcon = racePicture("ui/score");
