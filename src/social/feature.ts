import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";

export const social: Feature = {
  name: "social",
  goto,
  pushes,
  entries,
  dots,
  ignoreLoading: [ServerMsg.chat_read_private_msg],
  defaults,
};
