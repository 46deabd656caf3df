import { Global } from "#core/state/Global.ts";
import { stage } from "#engine";

function measure() {
  Global.stageWidth = stage.width;
  Global.stageHeight = stage.height;
  Global.isNotchMobile = stage.height / stage.width > 2;
}

/** Keeps the stage size in `Global` up to date. */
export function watchStage() {
  measure();
  stage.resized.on(measure);
}
