/*
 * Checks the small helpers for numbers, times, names, rewards, languages, channels, versions and
 * heads, mostly as tables of input and expected text. Many of them read the language, channel or
 * time offset from `Global`, so a test sets these first and then calls the helper. The texts are
 * expected in Chinese unless a test switches the language.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { clock, host } from "#engine";
import { setPictureManifest } from "#engine/draw/pictures.ts";
import { platform } from "../platform.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { i18n } from "../text/i18n.ts";
import { canShare, isMiniGame, isTW, isWeb, isWXorTT, isZR, isZRSAVE } from "./channel.ts";
import { URLHeadImg } from "./heads.ts";
import { formatCount, formatNum, formatNumAccuracy, formatNumExp, formatNumKeep, pieceCount } from "./numbers.ts";
import { getRewardObj, handleRewardsToArray } from "./rewards.ts";
import { rewardTypes } from "./rewardTypes.ts";
import { compareVersion, getLanguage } from "./start.ts";
import { ReplaceCharEx } from "./texts.ts";
import { formatTime, formatTimeDate, formatTimeUnit, showElapseTime, showNowTime } from "./times.ts";

beforeAll(() => i18n.init("zh"));
beforeEach(() => {
  // Tests below overwrite these fields of the shared object; without the reset their results would
  // depend on the order of the tests.
  Object.assign(Global, { language: "zh", channel: "web", offsetTime: 0 });
});

describe("counts", () => {
  // Three digits are kept and the rest is cut: 12,345 is 1.2345 units and gives 1.23. An ending of
  // only zeros goes, so 10,050 turns from 1.00 into 1, while 11,050 keeps its 1.10.
  it.each<[number | null, number | undefined, string]>([
    [null, 0, ""],
    [0, 0, "0"],
    [9999, 0, "9999"],
    [12_345, 0, "1.23万"],
    [123_456, 0, "12.3万"],
    [10_050, 0, "1万"],
    [11_050, 0, "1.10万"],
    [1_234_567, 0, "123万"],
    [123_456_789, 0, "1.23亿"],
    [12_345_678_901, 0, "123亿"],
    [1.5e12, 0, "1.5万亿"],
    [1.2345e13, 0, "12.3万亿"],
    [123_456_789_012_345, 0, "123万亿"],
    [12.5, 2, "12.5"],
    [12, 2, "12"],
  ])("in Chinese: %s, %s", (value, decimals, text) => expect(formatNum(value, decimals)).toBe(text));

  // Millions are cut to hundredths, then rounded to tenths: 1,150,000 gives 115 hundredths, 11.5
  // tenths, and so 1.2M. That is also how 999,999,999 becomes 1000M. Negative numbers get neither
  // unit nor commas, and are rounded down to a tenth.
  it.each<[number, number | undefined, boolean | undefined, string]>([
    [1234, 0, false, "1,234"],
    [999_999, 0, false, "999,999"],
    [1_000_000, 0, false, "1M"],
    [1_234_567, 0, false, "1.2M"],
    [1_150_000, 0, false, "1.2M"],
    [1_999_999, 0, false, "2M"],
    [12_345_678, 0, false, "12.3M"],
    [999_999_999, 0, false, "1000M"],
    [1_234_567_890, 0, false, "1.2B"],
    [0, 0, false, "0"],
    [-5, 0, false, "-5"],
    [-0.25, 0, false, "-0.3"],
    [-1_234_567, 0, false, "-1234567"],
    [7, 2, false, "7"],
    [12.5, 2, false, "12.50"],
    [1.15, 2, false, "1.15"],
    [1234.5, 1, false, "1,234.5"],
    [0.5, 0, false, "0"],
    [0.5, 0, true, "1"],
  ])("elsewhere: %s, %s, %s", (value, decimals, round, text) => {
    Global.language = "en";
    expect(formatNum(value, decimals, round)).toBe(text);
  });

  it("truncated or padded to a number of decimals", () => {
    expect([formatNumKeep(5, 2), formatNumKeep(-1.25, 1)]).toEqual(["5.00", "-1.3"]);
    // Cuts toward zero, where `formatNumKeep` above goes down to -1.3. The tiny number is written
    // as 1e-7, so its exponent must be shifted too.
    expect([formatNumAccuracy(-1.25, 1), formatNumAccuracy(1e-7, 2)]).toEqual([-1.2, 0]);
    expect(formatNumExp(1234567.1234)).toBe("1,234,567.1234");
    expect([formatCount(99_999), formatCount(100_000)]).toEqual(["99999", formatNum(100_000)]);
  });
});

describe("times", () => {
  const day = 86_400_000;
  // 3,723,000 ms are 1 hour, 2 minutes and 3 seconds. Without hours they are carried into the
  // minutes, as 62:03; "auto" leaves the hours out when there are none.
  it.each<[number, boolean | "auto", boolean, string]>([
    [3_723_000, true, false, "01:02:03"],
    [3_723_000, false, false, "62:03"],
    [3_723_000, "auto", false, "01:02:03"],
    [83_000, "auto", false, "01:23"],
    [83_000, true, false, "00:01:23"],
    [day, true, false, "1天"],
    [90_000_000, true, true, "25:00:00"],
    [59_999, false, false, "00:59"],
    [-1, true, false, "00:00:00"],
    [-1, false, false, "0"],
  ])("on a clock: %s, %s, %s", (ms, hours, noDays, text) => expect(formatTime(ms, hours, noDays)).toBe(text));

  it("in words", () => {
    expect([0, 61_000, 3_723_000, 90_000_000].map(formatTimeUnit)).toEqual(["0分0秒", "1分1秒", "1时2分", "1天1时"]);
    const ago = [59, 60, 86_399, 40 * 86_400].map(showElapseTime);
    expect(ago).toEqual(["刚刚", "1分钟前", "23小时前", "30天前"]);
  });

  it("of messages, by calendar days over the ends of months and years", () => {
    const told = (now: string, moment: string) => {
      // Makes `clock.now - Global.offsetTime` equal to the wanted moment, without touching the
      // clock itself.
      Global.offsetTime = clock.now - new Date(now).getTime();
      return showNowTime(new Date(moment).getTime() / 1000);
    };
    expect(told("2024-03-01T09:00", "2024-02-29T23:05")).toBe("昨天23:05");
    expect(told("2024-01-01T00:30", "2023-12-31T23:59")).toBe("昨天23:59");
    expect(told("2024-05-10T23:00", "2024-05-10T09:05")).toBe("09:05");
    // Only 50 hours lie between the two, but they span three midnights.
    expect(told("2024-05-01T01:00", "2024-04-28T23:00")).toBe("3天前");
  });

  it("by a pattern", () => {
    // Months count from 0 here, so 4 is May.
    const moment = new Date(2024, 4, 7, 9, 3, 5).getTime();
    expect(formatTimeDate(moment, "yyyy-MM-dd hh:mm:ss")).toBe("2024-05-07 09:03:05");
    expect(formatTimeDate(moment, "M/d yy")).toBe("5/7 24");
  });
});

it("makes no endless number of pieces", () => {
  // The cast lets in what a server might send despite the types; whatever is not a number must
  // come out as 0.
  const counts = [3, 2.5, 0, -1, 1e9, null, "x", {}] as number[];
  expect(counts.map(pieceCount)).toEqual([3, 2, 0, 0, 1000, 0, 0, 0]);
});

it("truncates names by display width", () => {
  // Ten letters just fit and stay whole, twelve are cut to nine, and wide characters are cut after
  // five.
  expect(ReplaceCharEx("abcdefghijkl", 10, "...")).toBe("abcdefghi...");
  expect(ReplaceCharEx("abcdefghij", 10, "...")).toBe("abcdefghij");
  expect(ReplaceCharEx("一二三四五六七八", 10, "...")).toBe("一二三四五...");
});

describe("rewards", () => {
  it("every known one has its texts", () => {
    for (const type of Object.keys(rewardTypes)) {
      const { name, desc, unit } = getRewardObj(type);
      // An empty or undefined name joins to two commas in a row, which the second half of the
      // pattern catches.
      expect([type, name, desc, unit].join()).not.toMatch(/zh\.|^\w+,,/);
    }
  });

  it("the server's table comes first, then cards and pieces", () => {
    // Both tables stay replaced for the tests that follow, as only `Global` is reset between them.
    LoginData.itemConfigs = [{ ...LoginData.itemConfigs[0]!, type: "diamond", icon: "own" }];
    LoginData.cardConfigs = [{ id: 7, name: "card31" }];
    expect(getRewardObj("diamond").icon).toBe("image/comIcon/own");
    expect(getRewardObj()).toEqual(getRewardObj("tGold"));
    const card = { icon: "image/card/card_role_7", name: "初级礼盒", desc: "x %s" };
    expect([getRewardObj("card7"), getRewardObj("cardNew7")]).toMatchObject([card, card]);
    expect(getRewardObj("slingshotCard").name).toBe("望远镜");
    expect(getRewardObj("jigsaw3")).toMatchObject({ name: "3号拼图", desc: "3号拼图" });
    expect(getRewardObj("redBag20").icon).toBe("image/comIcon/comIcon_redbag5");
    expect(getRewardObj("redBag4").icon).toBe("");
  });

  it("are listed in the order of their keys", () => {
    const list = handleRewardsToArray({ wood: 5, diamond: 2, card10: 1, card2: 1 });
    // Each entry is the type followed by its count, so "card101" is one card10. It precedes card2
    // because keys are compared as text.
    expect(list.map(({ type, cnt }) => type + cnt)).toEqual(["card101", "card21", "diamond2", "wood5"]);
  });
});

it.each<[string, string | null, string, string]>([
  ["wx", "en", "", "zh"],
  ["tw", null, "", "tc"],
  ["tw", "en", "", "en"],
  ["web", null, "", "zh"],
  ["baidu2", null, "pt-BR", "pt"],
  ["baidu2", null, "fr", "en"],
  ["baidu2", "ms", "fr", "ms"],
])("starts on %s, chosen %s, device %s in %s", (channel, chosen, device, language) => {
  Global.channel = channel;
  if (chosen) host.storage.setItem("language", chosen);
  else host.storage.removeItem("language");
  vi.spyOn(platform, "getLanguage").mockReturnValue(device);
  expect(getLanguage()).toBe(language);
});

it("distinguishes the channels", () => {
  const answers = ["wx", "tt", "zr", "zoru_save", "taptap", "web"].map((channel) => {
    Global.channel = channel;
    // One digit for each predicate, in this order. "zoru_save" counts as "zr" but cannot share,
    // and the 1 for sharing also needs `platform.hasShares`.
    return [isMiniGame, isWXorTT, canShare, isZR, isZRSAVE, isTW, isWeb].map((is) => Number(is())).join("");
  });
  expect(answers).toEqual(["1110000", "1100000", "0011000", "0001100", "0000000", "0000001"]);
});

it("compares versions", () => {
  // Parts compare as numbers, so 8 comes before 10, and a version that ends early comes before its
  // longer form.
  const pairs = [
    ["2.8.34", "2.10.0"],
    ["2.8.34", "2.8.34"],
    ["2.8", "2.8.1"],
    ["3.0", "2.9.9"],
  ] as const;
  expect(pairs.map(([one, other]) => compareVersion(one, other))).toEqual([-1, 0, -1, 1]);
});

it("draws heads by number or from safe addresses", () => {
  const heads = [1, 2, 3, 4, 5].map((head) => [`image/headImg/head${head}`, [0, 0, 0, 1, 1]] as const);
  setPictureManifest({ scale: 1, atlases: ["a"], pictures: Object.fromEntries(heads) as never });
  // Unreadable numbers and those below 1 give the first head. Higher ones wrap around the five
  // pictures: 7 gives 2, 10 gives 5 and 11 gives 1. The number of pictures is kept after the first
  // count, so the manifest must be set before.
  const drawn = ["", "0", "-3", "abc", "7", "10", "11", "http://x/1.png", "https://x/1.png"].map(URLHeadImg);
  const own = [1, 1, 1, 1, 2, 5, 1, 1].map((head) => `image/headImg/head${head}`);
  expect(drawn).toEqual([...own, "https://x/1.png"]);
});
