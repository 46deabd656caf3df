import { Global } from "#core/data/Global.ts";
import { stage } from "#engine";

function measure() {
  Global.stageWidth = stage.width;
  Global.stageHeight = stage.height;
  Global.isNotchMobile = stage.height / stage.width > 2;
}

/** Tells the parts of the game how much room the screen gives them, now and after each change. */
export function watchStage() {
  measure();
  stage.resized.on(measure);
}
