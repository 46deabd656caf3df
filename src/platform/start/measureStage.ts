import { Global } from "#core/data/Global.ts";
import { stage } from "#engine";

/** Tells the parts of the game how much room the screen gives them. */
export function measureStage() {
  Global.stageWidth = stage.width;
  Global.stageHeight = stage.height;
  Global.isNotchMobile = stage.height / stage.width > 2;
}
