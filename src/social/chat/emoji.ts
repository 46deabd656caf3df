import { escapeMarkup } from "#engine";
import { chat } from "./ChatProxy.ts";

export const emojiImage = (emoji: number) => `image/chat/chat_emoji_${emoji}`;

/** How an emoji is written in a message. */
export const emojiToken = (emoji: number) => `|emoji${emoji}|`;

/** A message as rich text: emoji tokens become pictures, and all else shows as it was written. */
export function composeMessage(text: string) {
  const compose = (part: string) => {
    const emoji = Number(/^emoji(\d+)/.exec(part)?.[1]);
    return emoji < chat.emojiLength ? `<img src='${emojiImage(emoji)}' width=30 height=30/>` : escapeMarkup(part);
  };
  return text.split("|").map(compose).join("");
}
