import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import subsetFont from "subset-font";
import { firstTexts } from "../../src/core/text/firstTexts.ts";
import { folders } from "../settings.ts";
import { coarsen } from "./coarsen.ts";
import { hashOf, kept, sweep, versionOf, writeWhole } from "./files.ts";

type Language = "zh" | "tc";

interface FontEntry {
  family: string;
  file: string;
  weight: string;
  /** Only for this language; without it, for all. */
  language?: Language;
  /** As in a @font-face rule: the signs that this file serves within its family. */
  unicodeRange?: string;
  /** Loaded before all others, for the texts that show while the game is loading. */
  isFirst?: boolean;
}

interface Cut {
  family: string;
  weight: string;
  module: string;
  source: string;
  language?: Language;
  latin?: boolean;
  isFirst?: boolean;
}

const title = { family: "Title", weight: "800" };
const text = { family: "Text", weight: "500" };
const round = { module: "@expo-google-fonts/chiron-goround-tc", source: "900Black/ChironGoRoundTC_900Black.ttf" };

const cuts: Cut[] = [
  {
    ...title,
    module: "@expo-google-fonts/fredoka",
    source: "600SemiBold/Fredoka_600SemiBold.ttf",
    latin: true,
    isFirst: true,
  },
  { ...title, ...round, isFirst: true },
  { ...title, ...round, language: "zh" },
  { ...title, ...round, language: "tc" },
  { ...text, module: "@expo-google-fonts/noto-sans-sc", source: "500Medium/NotoSansSC_500Medium.ttf", language: "zh" },
  { ...text, module: "@expo-google-fonts/noto-sans-tc", source: "500Medium/NotoSansTC_500Medium.ttf", language: "tc" },
];

const latinSigns = `${String.fromCharCode(...Array.from({ length: 95 }, (_, index) => 32 + index))}×÷±°·–—‘’“”•…€£¥`;
const latinRange = "U+20-7E,U+A3,U+A5,U+B0-B1,U+B7,U+D7,U+F7,U+2013-2014,U+2018-201D,U+2022,U+2026,U+20AC";
const chineseSigns = "，。！？、；：（）《》〈〉「」『』【】～％＋－＝／｜０１２３４５６７８９￥←↑→↓★☆●○♥♪";
/** Units and words that the program puts together itself. */
const units: Record<Language, string> = { zh: "万亿兆元个年月日天时分秒级第", tc: "萬億兆元個年月日天時分秒級第" };

/** Units to the em of the Chinese fonts, which come with 1000. */
const chineseGrid = 256;
/** For vertical text and the like. */
const dropTables = ["vhea", "vmtx", "VORG", "BASE", "STAT", "GDEF", "GPOS", "GSUB", "gasp"];
const recipe = `2 ${chineseGrid} ${dropTables}`;

/** Where the names are that the game gives to players and townspeople. */
const givenNames = "server/tables/people.ts";

/** The signs of all texts of a language, or of the first texts alone. */
async function signsOf(language: Language, isFirst = false): Promise<string> {
  const signs = new Set(isFirst ? "" : chineseSigns + units[language]);
  if (!isFirst) for (const sign of await readFile(givenNames, "utf8")) if (sign > "\u{2e80}") signs.add(sign);
  const names = await readdir(folders.texts).catch(() => []);
  for (const name of names.filter((name) => name.endsWith(".json"))) {
    const table: Record<string, string | string[]> = JSON.parse(await readFile(join(folders.texts, name), "utf8"));
    for (const [key, entry] of Object.entries(table)) {
      if (isFirst && !firstTexts.includes(key)) continue;
      const [zh = "", tc = zh] = [entry].flat();
      for (const sign of language === "zh" ? zh : tc) if (sign > "\u{ff}") signs.add(sign);
    }
  }
  return Array.from(signs).sort().join("");
}

async function makeFont(cut: Cut, signs: Record<Language | "first", string>): Promise<FontEntry> {
  const { family, weight, module, source, language, latin, isFirst } = cut;
  // The text font has Latin letters of its own; those of the title font come from another file.
  const wanted = (family === "Title" && !latin ? "" : latinSigns) + (latin ? "" : signs[language ?? "first"]);
  const key = hashOf(await versionOf(module), await versionOf("subset-font"), source, recipe, wanted);
  const part = language ?? (latin ? "latin" : "first");
  const file = `fonts/${family.toLowerCase()}-${part}.${key.slice(0, 8)}.woff2`;
  const data = await kept(join(folders.cache, "fonts", `${key}.woff2`), async () => {
    const whole = await readFile(join(folders.modules, module, source));
    if (latin) return subsetFont(whole, wanted, { targetFormat: "woff2", noHinting: true, keepFeatures: ["kern"] });
    const small = await subsetFont(whole, wanted, {
      targetFormat: "sfnt",
      noHinting: true,
      keepFeatures: [],
      dropTables,
    });
    return subsetFont(coarsen(small, chineseGrid), wanted, { targetFormat: "woff2" });
  });
  await writeWhole(join(folders.assets, file), data);
  const entry: FontEntry = { family, file, weight };
  if (language) entry.language = language;
  if (latin) entry.unicodeRange = latinRange;
  if (isFirst) entry.isFirst = true;
  return entry;
}

export async function makeFonts(): Promise<string> {
  const first = (await signsOf("zh", true)) + (await signsOf("tc", true));
  const signs = { zh: await signsOf("zh"), tc: await signsOf("tc"), first };
  const fonts = await Promise.all(cuts.map((cut) => makeFont(cut, signs)));
  await writeWhole(join(folders.assets, "fonts.json"), JSON.stringify(fonts, null, 1));
  await sweep(join(folders.assets, "fonts"), new Set(fonts.map(({ file }) => file.replace("fonts/", ""))));
  return `${fonts.length} fonts`;
}
