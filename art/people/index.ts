export { beastly } from "./beings.ts";
export * from "./cast.ts";
export { emoticon, type Mood } from "./face.ts";
export { accessories, type HeadLook } from "./head.ts";
export * from "./person.ts";
