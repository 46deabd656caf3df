export { audio } from "./audio.ts";
export { Button, buttonTapped } from "./button.ts";
export { Clips } from "./clips.ts";
export { clock, faults, guard } from "./clock.ts";
export { Collider } from "./collider.ts";
export { Component, type ComponentClass } from "./component.ts";
export { Drawing } from "./drawing.ts";
export { EditBox } from "./editBox.ts";
export { fingers } from "./fingers.ts";
export { circle, type Hole, HoleMask } from "./holeMask.ts";
export { host, isWaiting, type PlaySound, track } from "./host.ts";
export { type HttpEnding, type HttpRequest, sendRequest } from "./http.ts";
export { type Children, instantiate, type NodeProps, use } from "./jsx-runtime.ts";
export { Label } from "./label.ts";
export { Layout } from "./layout.ts";
export type { Overflow, TextAlign } from "./lettering.ts";
export { escapeMarkup, Markup, markup } from "./markup.ts";
export { Mask } from "./mask.ts";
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
export type { Clip, Key, Moves } from "./motion.ts";
export { Node } from "./node.ts";
export { Particles } from "./particles.ts";
export { type PhraseValues, phrases } from "./phrases.ts";
export { loadPicture, preloadPictures, takePicture } from "./pictures.ts";
export { Pool } from "./pool.ts";
export { ProgressBar } from "./progressBar.ts";
export { RichText } from "./richText.ts";
export { ScrollView } from "./scrollView.ts";
export { Signal } from "./signal.ts";
export { Skeleton } from "./skeleton.ts";
export { Sprite } from "./sprite.ts";
export { design, stage } from "./stage.ts";
export { Stock } from "./stock.ts";
export { Toggle, ToggleGroup } from "./toggle.ts";
export { isTap, type Touch, type TouchListener } from "./touch.ts";
export { type Easing, ease, stopTweens, Tween, tween } from "./tween.ts";
export { fill, type Margins, Widget } from "./widget.ts";
