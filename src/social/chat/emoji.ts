import { ReplaceCharEx } from "#core/utils/texts.ts";
import { escapeMarkup, type Notation } from "#engine";
import { chat } from "./ChatProxy.ts";

export const emojiImage = (emoji: number) => `image/chat/chat_emoji_${emoji}`;

/** How an emoji is written in a message. */
export const emojiToken = (emoji: number) => `|emoji${emoji}|`;

/** The emoji as a keyboard has them, for the device's own text field. */
const letters = ["😊", "😄", "😍", "😉", "😎", "😘", "🤔", "🥳", "😭", "😠", "😮", "😴", "👍", "👏", "❤️", "🌹"];

/** One of these letters that is no part of another, such as a thumb with a skin colour. */
const letter = new RegExp(`(?:${letters.join("|")})(?![\\u200d\\u{1f3fb}-\\u{1f3ff}])`, "gu");

/** The parts of a message: texts, and the numbers of emoji. */
export type MessagePart = string | number;

export const parseMessage = (text: string): MessagePart[] =>
  text.split("|").map((part) => {
    const emoji = Number(/^emoji(\d+)/.exec(part)?.[1]);
    return emoji < chat.emojiLength ? emoji : part;
  });

/** Rich text in which emoji are pictures, and all else shows as it was written. */
export const composeParts = (parts: MessagePart[], size: number) =>
  parts
    .map((part) =>
      typeof part === "number" ? `<img src='${emojiImage(part)}' width=${size} height=${size}/>` : escapeMarkup(part),
    )
    .join("");

export const composeMessage = (text: string) => composeParts(parseMessage(text), 30);

/** Shows emoji as pictures where a message is written. */
export const emojiNotation: Notation = {
  draw: composeMessage,
  write: (text) => text.replace(/\|emoji(\d+)\|/g, (token, emoji) => letters[emoji] ?? token),
  read: (typed) => typed.replace(letter, (found) => emojiToken(letters.indexOf(found))),
};

/** Like `ReplaceCharEx` for a message. An emoji is as wide as a Chinese character, and is never cut in two. */
export function shortenParts(parts: MessagePart[], width: number): MessagePart[] {
  const letters = parts.flatMap<MessagePart>((part) => (typeof part === "number" ? part : [...part]));
  const measured = letters.map((letter) => (typeof letter === "number" ? "口" : letter)).join("");
  const kept = [...ReplaceCharEx(measured, width)].length;
  return kept < letters.length ? [...letters.slice(0, kept), "..."] : letters;
}
