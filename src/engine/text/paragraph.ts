import type { Run } from "./markup.ts";

/** A stretch of text that is measured as a whole, or an inline picture. */
export interface Unit {
  run: Run;
  text: string;
  width: number;
  height: number;
}

/** Units between which no line can end, and the spaces before them. */
export interface Word {
  spaces: Unit[];
  units: Unit[];
}

/** What ends a line badly, or well; a line's free space costs the square of its share. */
const insideWord = 1;
/** The dictionary lacks some words, which then fall into single characters: 火锅|店, 解|锁. */
const beforeCharacter = 0.1;
/** A lone character mostly leads to the next word: 小|礼物, 可|直接, 总|积分. */
const afterCharacter = 0.04;
const betweenCharacters = 0.4;
const afterPause = -0.16;
/** A list is better parted elsewhere: 70%、|100%. */
const afterListed = -0.06;
/** More than all others together, so that no text grows higher. */
const anotherLine = 1000;
/** The last line may stay short where the text is aligned left, but a stub looks lost. */
const stub = 0.5;

const pause = /[，、。！？；：,.!?;:]$/;
/** Chinese particles that belong to the word before them. */
const particle = /^[的了吧吗嗎呢啊呀哦们們]/;
/** Belongs to the verb before it, which the dictionary splits off: 抢|走了, 挪|走了. */
const away = /^走/;
/** Single characters that may well end a line. */
const closing = /[的了着著中后後时時前上下里裡内內个個只隻次级級]/;

export const widthOfAll = (units: Unit[]) => units.reduce((width, unit) => width + unit.width, 0);
const textOfAll = (units: Unit[]) => units.map(({ run, text }) => (run.picture ? "\ufffc" : text)).join("");

/** Words that the dictionary lacks: what phrases were filled with lately, such as players' names. */
const names = new Set<string>();
const mostNames = 300;
/** Neither a count nor a sentence. */
const isName = /^[^\d\n<&，。！？,!?]{2,12}$/;

/** Keeps a value on one line from now on, where that needs no further line. */
export function learnName(value: string) {
  if (!isName.test(value)) return;
  names.delete(value);
  names.add(value);
  if (names.size > mostNames) names.delete(names.values().next().value!);
}

let segmenter: Intl.Segmenter | undefined;

/** Where words begin, also without spaces. Older browsers and some hosts can't tell: then, everywhere. */
function wordStarts(text: string) {
  if (typeof Intl !== "object" || !("Segmenter" in Intl)) return null;
  segmenter ??= new Intl.Segmenter("zh", { granularity: "word" });
  const starts = new Set(Array.from(segmenter.segment(text), ({ index }) => index));
  const inside: number[] = [];
  for (const name of names) {
    for (let at = text.indexOf(name); at >= 0; at = text.indexOf(name, at + name.length)) {
      starts.add(at).add(at + name.length);
      for (let next = at + 1; next < at + name.length; next++) inside.push(next);
    }
  }
  for (const at of inside) starts.delete(at);
  return starts;
}

/** What it costs to begin a line with each word. */
function breakCosts(words: Word[]) {
  const texts = words.map(({ spaces, units }) => [textOfAll(spaces), textOfAll(units)] as const);
  const whole = texts.flat().join("");
  const starts = wordStarts(whole);
  let end = 0;
  return texts.map(([space, text], index) => {
    const at = end + space.length;
    end = at + text.length;
    const before = texts[index - 1]?.[1] ?? "";
    if (pause.test(before)) return before.endsWith("、") ? afterListed : afterPause;
    if (!starts || (space && starts.has(at))) return 0;
    const isSingle = starts.has(at + 1) || at + 1 === whole.length;
    if (!starts.has(at) || /\d$/.test(before) || (isSingle && particle.test(text))) return insideWord;
    const isAfterSingle = starts.has(at - 1);
    if (isAfterSingle && away.test(text)) return insideWord;
    if (!isSingle) return isAfterSingle && before.length === 1 && !closing.test(before) ? afterCharacter : 0;
    return isAfterSingle ? betweenCharacters : beforeCharacter;
  });
}

/**
 * The words of each line: as few lines as possible, which end after a comma or at least after a whole word. Lines of
 * text that is not aligned left are of about equal length.
 */
export function breakParagraph(words: Word[], maxWidth: number, isLeft: boolean): Word[][] {
  const sizes = words.map(({ spaces, units }) => ({ space: widthOfAll(spaces), width: widthOfAll(units) }));
  const total = sizes.reduce((sum, { space, width }) => sum + space + width, 0);
  if (!maxWidth || total <= maxWidth + 0.01) return [words];
  const breaks = breakCosts(words);
  /** For the text from each word on: its least cost, and the first word of its second line. */
  const rests = [...words, null].map(() => ({ cost: 0, next: words.length }));
  for (let first = words.length - 1; first >= 0; first--) {
    const best = { cost: Number.POSITIVE_INFINITY, next: first + 1 };
    let used = first ? -sizes[first]!.space : 0;
    for (let next = first + 1; next <= words.length; next++) {
      used += sizes[next - 1]!.space + sizes[next - 1]!.width;
      if (used > maxWidth + 0.01 && next > first + 1) break;
      const free = Math.max(0, 1 - used / maxWidth);
      const ending = next < words.length ? free ** 2 + breaks[next]! : isLeft ? stub * free ** 4 : free ** 2;
      const cost = anotherLine + ending + rests[next]!.cost;
      if (cost < best.cost) Object.assign(best, { cost, next });
    }
    rests[first] = best;
  }
  const lines: Word[][] = [];
  for (let first = 0; first < words.length; first = rests[first]!.next) {
    lines.push(words.slice(first, rests[first]!.next));
  }
  return lines;
}
