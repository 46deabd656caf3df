export { Clips } from "./animation/clips.ts";
export type { Clip, Key, Moves } from "./animation/motion.ts";
export { Particles } from "./animation/particles.ts";
export { Skeleton } from "./animation/skeleton.ts";
export { preloadSkeleton } from "./animation/skeletonModel.ts";
export { Drawing } from "./draw/drawing.ts";
export { circle, type Hole, HoleMask } from "./draw/holeMask.ts";
export { Mask } from "./draw/mask.ts";
export { hasPicture, isToLoad, loadPicture, pictureUse, preloadPictures, takePicture } from "./draw/pictures.ts";
export { Sprite } from "./draw/sprite.ts";
export { Stock } from "./draw/stock.ts";
export { audio } from "./host/audio.ts";
export { host, isWaiting, type PlaySound, track } from "./host/host.ts";
export { type HttpEnding, type HttpRequest, sendRequest } from "./host/http.ts";
export { fingers } from "./input/fingers.ts";
export { covers, isTap, isTouched, lastTouch, reachableAt, type Touch, type TouchListener } from "./input/touch.ts";
export { type Children, instantiate, type NodeProps, use } from "./jsx-runtime.ts";
export {
  clamp,
  cornersOf,
  crossesEdge,
  distance,
  inPolygon,
  inRect,
  overlap,
  type Rect,
  type Size,
  type Vec2,
} from "./math.ts";
export { Collider } from "./scene/collider.ts";
export { Component, type ComponentClass } from "./scene/component.ts";
export { Layout } from "./scene/layout.ts";
export { Node } from "./scene/node.ts";
export { Pool } from "./scene/pool.ts";
export { design, stage } from "./scene/stage.ts";
export { fill, type Margins, Widget } from "./scene/widget.ts";
export { Signal } from "./signal.ts";
export { Label } from "./text/label.ts";
export type { Overflow, TextAlign } from "./text/lettering.ts";
export { escapeMarkup, Markup, markup } from "./text/markup.ts";
export { learnName } from "./text/paragraph.ts";
export { type PhraseKey, type Phrases, type PhraseValues, phrases } from "./text/phrases.ts";
export { darkened, RichText } from "./text/richText.ts";
export { clock, Ended, faults, guard, reportThrown } from "./time/clock.ts";
export { timeJumped } from "./time/sleep.ts";
export { type Easing, ease, stopTweens, Tween, tween } from "./time/tween.ts";
export { Button, buttonTapped } from "./widgets/button.ts";
export { EditBox, type Notation } from "./widgets/editBox.ts";
export { ProgressBar } from "./widgets/progressBar.ts";
export { ScrollView } from "./widgets/scrollView.ts";
export { Toggle, ToggleGroup } from "./widgets/toggle.ts";
