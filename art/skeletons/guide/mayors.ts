import { actor, boy, dress, girl, type Look, walker } from "../../people/index.ts";
import {
  bob,
  breathe,
  clip,
  during,
  hide,
  hop,
  part,
  type SkeletonRecipe,
  type Skeletons,
  show,
  swing,
} from "../../rig/index.ts";

/** A figure to choose; the chosen one hops. */
const mayor = (look: Look): SkeletonRecipe => ({
  parts: [actor("mayor", { ...look, sash: "#ffd23d" }, { size: 2.3 })],
  animations: {
    idle: clip(2, breathe("mayorUpper")),
    selectRole: clip(1.6, during(0, 0.7, hop("mayor", 26)), swing("mayorHead", 6)),
  },
});

const stride = [swing("legL", 28), swing("legR", -28), bob("upper", 3, 2)];

export default {
  "spine/guide/mayor_boy": mayor(boy),
  "spine/guide/mayor_girl": mayor(girl),
  /** Walks ashore in the opening: off the boat, up the pier, and a cheer at its end. */
  "spine/guide/traveller": {
    parts: [part("size", null, { scaleX: 0.9, scaleY: 0.9 }, walker(dress(boy)))],
    animations: {
      walk01: clip(0.5, ...stride),
      walk02: clip(0.5, ...stride, show("nape"), hide("head")),
      walk03: clip(0.8, hop("figure", 30), show("arms"), hide("body")),
    },
  },
} satisfies Skeletons;
