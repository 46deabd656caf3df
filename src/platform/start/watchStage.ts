import { Global } from "#core/state/Global.ts";
import { stage } from "#engine";

function measure() {
  Global.isNotchMobile = stage.height / stage.width > 2;
}

/** Notices when the screen changes its shape. */
export function watchStage() {
  measure();
  stage.resized.on(measure);
}
