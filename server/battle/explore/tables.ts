import type { ActivityKey } from "#battle/explore/wire.ts";
import type { TextKey } from "../../core/texts.ts";

export interface HubRow {
  key: ActivityKey;
  title: TextKey;
  /** Shown while it has no count-down. */
  about: TextKey;
  /** The feature that must be unlocked first. */
  system?: string;
}

/** The rows of the exploration hub, from the top. */
export const hubRows: HubRow[] = [
  { key: "petSmash", title: "ui_pets274", about: "ui_pets352" },
  { key: "dice", title: "ui_unlock18", about: "ui_unlock35", system: "goOut" },
  { key: "jigsaw", title: "ui_unlock2", about: "ui_unlock25", system: "jigsaw" },
  { key: "slingshot", title: "ui_unlock3", about: "ui_unlock26", system: "slingshot" },
  { key: "bestMayor", title: "ui_unlock15", about: "ui_unlock_pass", system: "battlePass" },
  { key: "grabParking", title: "ui_unlock5", about: "ui_unlock28", system: "grabParking" },
  { key: "petPeak", title: "ui_pets460", about: "ui_explore_petPeak", system: "pet" },
  { key: "petPhoto", title: "ui_explore_petPhoto", about: "ui_explore_petPhotoDes", system: "pet" },
  { key: "redFlower", title: "redFlower_1", about: "tips20" },
];
