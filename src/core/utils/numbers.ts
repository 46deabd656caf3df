import { Global } from "../state/Global.ts";
import { i18n } from "../text/i18n.ts";

/** Moves the decimal point by the number's text, so that 1.15 by two places is 115 and not 114.99…. */
function shift(value: number, places: number) {
  const [digits, exponent = "0"] = String(value).split("e");
  return Number(`${digits}e${Number(exponent) + places}`);
}

/** A count as the player's language writes it: 1.23万, or 12,345. */
export function formatNum(value: number | null | undefined, decimals = 0, round = false): string {
  if (typeof value !== "number" || Number.isNaN(value)) return "";
  return Global.language === "zh" || Global.language === "tc"
    ? eastern(value, decimals)
    : western(value, decimals, round);
}

/** A count for a pill: all digits up to 99,999, then as `formatNum` writes it. */
export const formatCount = (value: number) => (value > 99_999 ? formatNum(value) : String(Math.floor(value)));

const easternUnits = [
  { size: 1e12, word: "tips29" },
  { size: 1e8, word: "tips28" },
  { size: 1e4, word: "tips27" },
] as const;

function eastern(value: number, decimals: number) {
  const unit = easternUnits.find(({ size }) => value >= size);
  if (!unit) return decimals ? String(Number(value.toFixed(decimals))) : String(Math.floor(value));
  return threeDigits(value / unit.size) + i18n.t(unit.word);
}

/** Cut, not rounded: the player never sees more than there is. */
function threeDigits(value: number) {
  if (value >= 100) return String(Math.floor(value));
  const [whole = "", fraction = ""] = String(value).split(".");
  return formatEndingZero(fraction ? `${whole}.${fraction.slice(0, 3 - whole.length)}` : whole);
}

function western(value: number, decimals: number, round: boolean) {
  for (const [size, sign] of [
    [1e9, "B"],
    [1e6, "M"],
  ] as const) {
    if (value >= size) return Math.round(Math.floor(value / (size / 100)) / 10) / 10 + sign;
  }
  if (value <= 0) return String(Math.floor(value * 10) / 10);
  const shown = round ? shift(Math.round(shift(value, decimals)), -decimals) : formatNumAccuracy(value, decimals);
  return formatEndingZero(formatNumExp(shown.toFixed(decimals)));
}

const formatEndingZero = (text: string) => text.replace(/\.00$|\.0$/, "");

/** Groups the digits before the point: 1,234,567.5. */
export function formatNumExp(value: number | string) {
  const [whole = "", ...fraction] = String(value).split(".");
  return [whole.replace(/\d{1,3}(?=(\d{3})+$)/g, "$&,"), ...fraction].join(".");
}

/** Truncates a number toward zero to `digits` decimals. */
export const formatNumAccuracy = (value: number, digits: number) => shift(Math.trunc(shift(value, digits)), -digits);

/** A fraction in percent, without binary noise: 0.07 gives 7. */
export const toPercent = (fraction: number) => Number((fraction * 100).toPrecision(12));

/** A number rounded down, with exactly `digits` decimals. */
export const formatNumKeep = (value: number, digits: number) =>
  shift(Math.floor(shift(value, digits)), -digits).toFixed(digits);

/** How many pieces to make for a number from the server: a damaged one must not fill the memory. */
export const pieceCount = (count: number) => Math.min(Math.max(Math.floor(count) || 0, 0), 1000);

export const sumBy = <T>(list: readonly T[], amountOf: (entry: T) => number) =>
  list.reduce((sum, entry) => sum + amountOf(entry), 0);

export const sumOf = (amounts: readonly number[]) => sumBy(amounts, (amount) => amount);
