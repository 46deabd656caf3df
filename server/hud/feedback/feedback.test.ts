/*
 * Sends feedback through the log request and reads back what is kept: the blank message and the
 * one of 201 characters leave no entry, and angle brackets become look-alikes.
 */
import { expect, it } from "vitest";
import { testGame } from "../../testGame.ts";

it("keeps feedback without its markup, unless it is blank or too long", () => {
  const { ask, visit } = testGame();
  const send = (content: string) => ask("/player/log", { action: "用户反馈", params: JSON.stringify({ content }) });
  send("more dice & pets");
  send("  ");
  expect(() => send("x".repeat(201))).toThrow("ui_feedback_long");
  send("lag >_<");
  expect(visit(({ player }) => player.feedback)).toMatchObject([
    { content: "more dice & pets" },
    { content: "lag ›_‹" },
  ]);
});
