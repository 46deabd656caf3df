/*
 * Pins down how chat texts are composed, converted for the device's text field, shortened for the
 * preview and turned into request parameters.
 */
import { expect, it } from "vitest";
import { withParams } from "./ChatProxy.ts";
import { composeMessage, emojiNotation } from "./emoji.ts";
import { previewText } from "./previewText.ts";

const emoji3 = "<img src='image/chat/chat_emoji_3' width=30 height=30/>";
/**
 * Replaces both the width and the height; the image's name holds no "30", so it stays the same.
 */
const smallEmoji3 = emoji3.replaceAll("30", "24");

// Bars are dropped when a text is composed. The last case shows that markup is escaped even when a
// bar splits it.
it.each([
  ["hi|emoji3|there", `hi${emoji3}there`],
  ["emoji3x", emoji3],
  ["emoji16|emoji|xemoji3", "emoji16emojixemoji3"],
  ["<|size=99>&lt;", "&lt;size=99&gt;&amp;lt;"],
])("composes %s", (text, composed) => expect(composeMessage(text)).toBe(composed));

it("writes emoji as letters in the device's text field, and reads them back", () => {
  const text = "hi|emoji3||emoji14|a|b|emoji16|";
  expect(emojiNotation.write(text)).toBe("hi😉❤️a|b|emoji16|");
  expect(emojiNotation.read(emojiNotation.write(text))).toBe(text);
  // An emoji is matched whole: a skin tone or a joined sequence stays as it is.
  expect(emojiNotation.read("👍👍🏽😮‍💨")).toBe("|emoji12|👍🏽😮‍💨");
});

// A name of eleven letters is cut to nine, and thirteen emoji to twelve.
it.each([
  [{ type: 1, name: "abcdefghijk", content: "a\nb" }, "abcdefghi...：ab"],
  [{ type: 3, name: "A", content: { msg: "pet" } }, "A：pet"],
  [{ type: 1, name: "A", content: null }, "A："],
  [{ type: 1, name: "<b>", content: "hi|emoji3|" }, `&lt;b&gt;：hi${smallEmoji3}`],
  [{ type: 1, name: "A", content: "|emoji3|".repeat(13) }, `A：${smallEmoji3.repeat(12)}...`],
])("previews %j", (line, text) => expect(previewText(line)).toBe(text));

it("never lets another player's params replace a request's own", () => {
  expect(withParams({ fid: 1 }, "fid=2&zone=3&a%26fid=4")).toEqual({ fid: 1, zone: "3" });
});
