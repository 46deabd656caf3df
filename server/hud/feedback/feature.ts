import type { Feature } from "../../core/feature.ts";
import { json, text } from "../../core/params.ts";
import { withoutMarkup } from "../../core/texts.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The player's latest messages to the studio, oldest first. */
    feedback: { at: number; content: string }[];
  }
}

/** The most characters in one message, and how many are kept of each player. */
const limits = { length: 200, kept: 20 };
const feedbackAction = "用户反馈";

const hasContent = (value: unknown): value is { content: string } =>
  typeof value === "object" && value !== null && "content" in value && typeof value.content === "string";

export const feedback = {
  player: { feedback: () => [] },

  handlers: {
    /** Of the client's log, only feedback is kept. A blank one is accepted, but not stored. */
    "/player/log": ({ player, now }, { action, params }) => {
      if (action !== feedbackAction) return {};
      const content = text(json(params, hasContent).content, 0, limits.length, "ui_feedback_long");
      const entry = { at: now, content: withoutMarkup(content) };
      if (content) player.feedback = [...player.feedback, entry].slice(-limits.kept);
      return {};
    },
  },
} satisfies Feature;
