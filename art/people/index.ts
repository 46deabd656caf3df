export { beastly } from "./beings.ts";
export { greeting, type Look } from "./body.ts";
export * from "./cast.ts";
export { blush, emoticon, expression, type Mood } from "./face.ts";
export { accessories, type HeadLook } from "./head.ts";
export * from "./person.ts";
export * from "./walker.ts";
