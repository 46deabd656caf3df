import { Global } from "#core/state/Global.ts";
import { host } from "#engine";

const key = "townPictures";

/** Its sheet holds what every player sees around the island. */
export const mainScreen = "image/kit/pill";

/** One picture of each sheet that the day's calendar is drawn from. */
export const calendar = () => ["image/dayOpen/sky", "image/dayOpen/calendar", `image/start/logo_${Global.language}`];

/** One picture of each sheet that a new player's island is drawn from. */
const newcomers = ["image/island1/preload/island_01_far", "image/island1/1_1_field_1_far"];

/** The pictures that the town will most likely need, known before the sign-in: those of the last run. */
export const likelyPictures = () => [mainScreen, ...(host.storage.getItem(key)?.split(" ") ?? newcomers)];

export const rememberPictures = (paths: string[]) => host.storage.setItem(key, [...new Set(paths)].join(" "));
