import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import subsetFont from "subset-font";
import { type Language, languages } from "../../src/core/tables/languages.ts";
import { firstTexts } from "../../src/core/text/firstTexts.ts";
import type { FontShare } from "../../src/engine/host/host.ts";
import { folders } from "../settings.ts";
import { coarsen } from "./coarsen.ts";
import { hashOf, kept, sweep, versionOf, writeWhole } from "./files.ts";
import { inWorker } from "./workers.ts";

interface FontEntry {
  family: string;
  file: string;
  weight: string;
  /** Only for this language; without it, for all. */
  language?: Language;
  /** As in a @font-face rule: the characters that this file serves within its family. */
  unicodeRange?: string;
  share: FontShare;
}

interface Cut {
  family: string;
  weight: string;
  module: string;
  source: string;
  language?: Language;
  latin?: boolean;
  /** Rounds the corners, in the font's own units. */
  radius?: number;
  share: FontShare;
  /** Only the characters from one code to another. */
  range?: string;
}

const title = { family: "Title", weight: "800" };
const text = { family: "Text", weight: "500" };
const roundTraditional = {
  module: "@expo-google-fonts/chiron-goround-tc",
  source: "900Black/ChironGoRoundTC_900Black.ttf",
};
/** The round font has only traditional forms, with commas at mid-height. This one becomes its simplified sister. */
const roundSimplified = {
  module: "@expo-google-fonts/noto-sans-sc",
  source: "800ExtraBold/NotoSansSC_800ExtraBold.ttf",
  radius: 56,
};

const chinese: Omit<Cut, "share">[] = [
  { ...title, ...roundSimplified, language: "zh" },
  { ...title, ...roundTraditional, language: "tc" },
  { ...text, module: "@expo-google-fonts/noto-sans-sc", source: "500Medium/NotoSansSC_500Medium.ttf", language: "zh" },
  { ...text, module: "@expo-google-fonts/noto-sans-tc", source: "500Medium/NotoSansTC_500Medium.ttf", language: "tc" },
];

/** Three files for each font: a name with a seldom character often needs only one. */
const spareRanges = ["4e00-64ff", "6500-7fff", "8000-9fff"];

const cuts: Cut[] = [
  {
    ...title,
    module: "@expo-google-fonts/fredoka",
    source: "600SemiBold/Fredoka_600SemiBold.ttf",
    latin: true,
    share: "first",
  },
  { ...title, ...roundSimplified, share: "first" },
  ...chinese.flatMap((cut): Cut[] => [
    { ...cut, share: "common" },
    { ...cut, share: "rare" },
    ...spareRanges.map((range): Cut => ({ ...cut, share: "spare", range })),
  ]),
];

const latinSigns = `${String.fromCharCode(...Array.from({ length: 95 }, (_, index) => 32 + index))}×÷±°·–—‘’“”•…€£¥`;
const latinRange = "U+20-7E,U+A3,U+A5,U+B0-B1,U+B7,U+D7,U+F7,U+2013-2014,U+2018-201D,U+2022,U+2026,U+20AC";
const chineseSigns = "，。！？、；：（）《》〈〉「」『』【】～％＋－＝／｜０１２３４５６７８９￥←↑→↓★☆●○♥♪";
/** Units and words that the code composes itself. */
const units: Record<Language, string> = { zh: "万亿兆元个年月日天时分秒级第", tc: "萬億兆元個年月日天時分秒級第" };

/** The units per em of the Chinese fonts, which come with 1000. */
const chineseGrid = 256;
/** For vertical text and the like. */
const dropTables = ["vhea", "vmtx", "VORG", "BASE", "STAT", "GDEF", "GPOS", "GSUB", "gasp"];
const recipe = `2 ${chineseGrid} ${dropTables}`;

/** The files with the names that the game gives, and with what townspeople write: the chat strip shows both at once. */
const townspeoplesTexts = ["server/people/tables/people.ts", "server/social/chat/tables.ts", "server/guild/tables.ts"];
const rivalNames = "server/guild/race/tables.ts";

/** Texts that players meet in the town, or on the board if they were there, soon after the start. */
const commonTexts = ["board.json", "general.json", "guide.json", "hud.json", "platform.json", "town.json"];

/**
 * What players may write: the characters of the old encodings, the traditional one without its seldom half. Those of
 * the game's texts are among them, so that a new text does not make these large fonts anew, which takes seconds.
 */
const writtenSigns: Record<Language, string> = {
  zh: listSigns("gb2312", [0xb0, 0xf7], 0xa1),
  tc: listSigns("big5", [0xa4, 0xc6], 0x40),
};

/** The Chinese characters between two first bytes; `second` is the lowest second byte. */
function listSigns(encoding: string, [from, to]: [number, number], second: number): string {
  const bytes: number[] = [];
  for (let first = from; first <= to; first++) for (let next = second; next < 0xff; next++) bytes.push(first, next);
  const signs = new TextDecoder(encoding).decode(Uint8Array.from(bytes)).match(/[\u4e00-\u9fff]/g);
  return Array.from(new Set(signs)).sort().join("");
}

type Signs = Record<FontShare, string>;

/** The characters of a language's first texts, of the common ones, and of all others, and what players may write. */
async function signsOf(language: Language): Promise<Signs> {
  const found = { first: new Set<string>(), common: new Set(chineseSigns + units[language]), rare: new Set<string>() };
  for (const file of townspeoplesTexts) {
    for (const sign of await readFile(file, "utf8")) if (sign > "\u{2e80}") found.common.add(sign);
  }
  for (const sign of await readFile(rivalNames, "utf8")) if (sign > "\u{2e80}") found.rare.add(sign);
  const names = await readdir(folders.texts).catch(() => []);
  for (const name of names.filter((name) => name.endsWith(".json"))) {
    const table: Record<string, string | string[]> = JSON.parse(await readFile(join(folders.texts, name), "utf8"));
    const share = commonTexts.includes(name) ? found.common : found.rare;
    for (const [key, entry] of Object.entries(table)) {
      const texts = [entry].flat();
      for (const sign of texts[languages.indexOf(language)] ?? texts[0] ?? "") {
        if (sign <= "\u{ff}") continue;
        share.add(sign);
        if (firstTexts.includes(key)) found.first.add(sign);
      }
    }
  }
  for (const sign of found.common) found.rare.delete(sign);
  const text = (signs: Set<string>) => Array.from(signs).sort().join("");
  return {
    first: text(found.first),
    common: text(found.common),
    rare: text(found.rare),
    spare: writtenSigns[language],
  };
}

async function makeFont(cut: Cut, signs: Record<Language, Signs>): Promise<FontEntry> {
  const { family, weight, module, source, language, latin, radius = 0, share, range } = cut;
  // The text font has Latin letters of its own; those of the title font come from another file.
  const hasLatin = latin || (family === "Text" && share === "common");
  const all = latin ? "" : language ? signs[language][share] : signs.zh[share] + signs.tc[share];
  const own = range ? all.replace(new RegExp(`[^\\u${range.replace("-", "-\\u")}]`, "g"), "") : all;
  // The first screen's font stays.
  const isThere = share === "common" && source === roundSimplified.source;
  const present = new Set(isThere ? signs.zh.first + signs.tc.first : "");
  const wanted =
    (hasLatin ? latinSigns : "") +
    Array.from(own)
      .filter((sign) => !present.has(sign))
      .join("");
  const key = hashOf(await versionOf(module), await versionOf("subset-font"), source, recipe, String(radius), wanted);
  const file = `fonts/${family.toLowerCase()}-${language ?? (latin ? "latin" : "all")}-${share}.${key.slice(0, 8)}.woff2`;
  const data = await kept(join(folders.cache, "fonts", `${key}.woff2`), () =>
    inWorker("cutFont", { font: join(folders.modules, module, source), signs: wanted, latin, radius }),
  );
  await writeWhole(join(folders.assets, file), data);
  const entry: FontEntry = { family, file, weight, share };
  if (language) entry.language = language;
  if (latin) entry.unicodeRange = latinRange;
  if (range) entry.unicodeRange = `U+${range}`;
  return entry;
}

interface FontCut {
  font: string;
  signs: string;
  latin?: boolean;
  radius: number;
}

/** A font with only these characters. */
export async function cutFont({ font, signs, latin, radius }: FontCut): Promise<Uint8Array> {
  const whole = await readFile(font);
  if (latin) return subsetFont(whole, signs, { targetFormat: "woff2", noHinting: true, keepFeatures: ["kern"] });
  const small = await subsetFont(whole, signs, {
    targetFormat: "sfnt",
    noHinting: true,
    keepFeatures: [],
    dropTables,
  });
  return subsetFont(coarsen(small, chineseGrid, radius), signs, { targetFormat: "woff2" });
}

export async function makeFonts(): Promise<string> {
  const signs = { zh: await signsOf("zh"), tc: await signsOf("tc") };
  const fonts = await Promise.all(cuts.map((cut) => makeFont(cut, signs)));
  await writeWhole(join(folders.assets, "fonts.json"), JSON.stringify(fonts, null, 1));
  await sweep(join(folders.assets, "fonts"), new Set(fonts.map(({ file }) => file.replace("fonts/", ""))));
  return `${fonts.length} fonts`;
}
