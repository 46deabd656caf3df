/** The small helpers of all parts: `Utils.formatNum(…)`, `Utils.getRewardObj(…)`. */

export { encodeContent } from "../net/params.ts";
export * from "./channel.ts";
export * from "./heads.ts";
export * from "./logs.ts";
export * from "./nodes.ts";
export * from "./numbers.ts";
export * from "./offers.ts";
export * from "./random.ts";
export * from "./rewards.ts";
export * from "./start.ts";
export * from "./texts.ts";
export * from "./times.ts";
export * as Utils from "./Utils.ts";
export * from "./visitor.ts";
