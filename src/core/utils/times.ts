import dayjs from "dayjs";
import { clock } from "#engine";
import { Global } from "../state/Global.ts";
import type { TextKey } from "../tables/TextKey.ts";
import { i18n } from "../text/i18n.ts";

const minute = 60;
const hour = 60 * minute;
const day = 24 * hour;

const two = (value: number) => String(value).padStart(2, "0");

/** The server's time, in whole seconds or in milliseconds. */
export function getNowTime(inMs = false) {
  const now = clock.now - Global.offsetTime;
  return inMs ? now : Math.floor(now / 1000);
}

/**
 * A duration as a clock shows it: 62:03, or with hours 01:02:03 ("auto": only when there are any). From a day on it tells
 * the days alone, unless `noDays` lets the hours go on.
 */
export function formatTime(ms: number, hours: boolean | "auto" = false, noDays = false): string {
  const seconds = Math.floor(ms / 1000);
  if (seconds < 0) return hours ? "00:00:00" : "0";
  if (seconds >= day && !noDays) return Math.floor(seconds / day) + i18n.t("currency1");
  const fullHours = Math.floor(seconds / hour);
  const showHours = hours === true || (hours === "auto" && fullHours > 0);
  const minutes = Math.floor(seconds / minute) - (showHours ? fullHours * 60 : 0);
  return [...(showHours ? [fullHours] : []), minutes, seconds % minute].map(two).join(":");
}

/** A duration in its two largest units: 1天1时, 1时2分, 1分1秒. */
export function formatTimeUnit(ms: number): string {
  const seconds = Math.max(0, Math.floor(ms / 1000));
  const tell = (key: TextKey, large: number, small: number) =>
    i18n.t(key, { 1: Math.floor(seconds / large), 2: Math.floor((seconds % large) / small) });
  if (seconds >= day) return tell("currency5", day, hour);
  return seconds >= hour ? tell("currency6", hour, minute) : tell("currency7", minute, 1);
}

/** Writes a duration in milliseconds for a `TimeLabel`. */
export type TimeFormat = (ms: number) => string;

/** 01:02:03, and from a day on the days alone. */
export const formatClock: TimeFormat = (ms) => formatTime(ms, true);

/** 25:02:03: the hours go on beyond a day. */
export const formatHours: TimeFormat = (ms) => formatTime(ms, true, true);

/** The time after the words for "time left". */
export const formatTimeLeft: TimeFormat = (ms) => i18n.t("park71") + formatTimeUnit(ms);

/** The time inside a text that has a placeholder for it. */
export const timeIn =
  (key: TextKey, format: TimeFormat = formatTimeUnit): TimeFormat =>
  (ms) =>
    i18n.t(key, { 1: format(ms) });

/** The time, or at its end this text. */
export const timeOr =
  (key: TextKey, format: TimeFormat = formatTimeUnit): TimeFormat =>
  (ms) =>
    ms > 0 ? format(ms) : i18n.t(key);

/** The time left of an event, or that it is over. */
export const formatEventLeft = timeOr("slingshot23", (ms) => i18n.t("slingshot24") + formatTimeUnit(ms));

/** When a message came: its time today, 昨天09:05, 3天前. */
export function showNowTime(seconds: number): string {
  const moment = dayjs(seconds * 1000);
  const days = dayjs(getNowTime(true)).startOf("day").diff(moment.startOf("day"), "day");
  if (days > 1) return i18n.t("ui_main55", { 1: days });
  return (days === 1 ? i18n.t("ui_main54") : "") + moment.format("HH:mm");
}

/** How long ago something was, in its largest unit; at most 30 days. */
export function showElapseTime(seconds: number): string {
  if (seconds >= day) return i18n.t("friend31", { 1: Math.min(30, Math.floor(seconds / day)) });
  if (seconds >= hour) return i18n.t("friend30", { 1: Math.floor(seconds / hour) });
  if (seconds >= minute) return i18n.t("friend29", { 1: Math.floor(seconds / minute) });
  return i18n.t("friend28");
}

/** Formats a date by a pattern such as "yyyy-MM-dd hh:mm:ss"; one letter gives the plain number, more give two digits. */
export function formatTimeDate(ms: number, pattern: string): string {
  const moment = dayjs(ms);
  const values: [RegExp, number][] = [
    [/M+/, moment.month() + 1],
    [/d+/, moment.date()],
    [/h+/, moment.hour()],
    [/m+/, moment.minute()],
    [/s+/, moment.second()],
    [/q+/, Math.floor(moment.month() / 3) + 1],
  ];
  const dated = pattern.replace(/y+/, (run) => String(moment.year()).slice(-run.length));
  return values
    .reduce(
      (text, [token, value]) => text.replace(token, (run) => (run.length > 1 ? two(value) : String(value))),
      dated,
    )
    .replace("S", String(moment.millisecond()));
}
