import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import type { NewsEntry } from "./wire.ts";

export function paramText({ val, isKey }: NewsEntry["params"][number]) {
  if (isKey) return i18n.t(val as TextKey);
  return typeof val === "number" ? formatNum(val) : val;
}

/** The placeholder values of a news entry; a missing parameter stays empty. */
export const newsValues = (params: NewsEntry["params"]) => ({
  1: "",
  2: "",
  3: "",
  ...Object.fromEntries(params.map((param, index) => [index + 1, paramText(param)])),
});
