/*
 * Frames the bank drawn for the daily features as an icon.
 */
import { bank } from "../../daily/bank.ts";
import type { Pictures } from "../../draw/index.ts";
import { framed } from "../../islands/drawing.ts";

export default { "image/invest/bank": framed(bank, 72) } satisfies Pictures;
