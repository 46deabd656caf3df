import type { Feature, Trip } from "#core/feature.ts";
import { fetchGuildChat } from "#social/chat/requests.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { goToTab } from "../enter.ts";
import { isTabOpen } from "../tabs.ts";
import { listLine } from "./lines.ts";
import { takeNews } from "./news.ts";

async function toChat({ done }: Trip) {
  if (isTabOpen("chat")) await fetchGuildChat();
  await goToTab("chat");
  done?.();
}

/** The guild's channel as a tab of the guild. Its lines also tell of all that happens to the members. */
export const guildChat: Feature = {
  name: "guildChat",
  goto: { guildChat: toChat },
  pushes: {
    "guild:chat": {
      content: { type: "number", uid: "number?", content: "text?", extraData: "record?" },
      run: (line) => {
        listLine(line);
        return takeNews(line);
      },
      isWhole: ({ type }) => type === ChatType.ChatGuildMsgChat,
    },
  },
};
