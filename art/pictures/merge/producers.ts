import { itemPictures } from "./items.ts";

/** The producers at the size of the upgrade view. */
export default itemPictures("image/miniGames/merge/upgradeProduce", [41, 42, 43, 44], 2);
