import type { LostItem, Rewards } from "#core/data/wire.ts";
import { QuestStatus } from "#town/rules/statuses.ts";
import { minute, secondsTo } from "../../core/clock.ts";
import { countVideo } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { flag } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { TextKey } from "../../core/texts.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { rollWorth } from "../income.ts";
import { addGoodwill, moodRecord } from "../satisfaction/feature.ts";
import { currentIsland, enterTown } from "../visit.ts";
import { hidingPlaces, homelands, lostThings, quest as table } from "./tables.ts";

interface Quest {
  /** The id of the lost item. */
  thing: number;
  homeland: TextKey;
  pos: number;
  rewards: Rewards;
  /** When the search ends; 0 until it is accepted. */
  endsAt: number;
}

interface Quests {
  current: Quest | null;
  /** How many have been offered. */
  count: number;
  nextAt: number;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    lostItems: Quests;
  }
}

/** Offers the next quest once the pause is over; returns whether it did. */
function offerQuest({ player, random, now }: Visit): boolean {
  const quests = player.lostItems;
  if (quests.current || now < quests.nextAt || !hasUnlocked(player, "lostItem")) return false;
  quests.count++;
  quests.current = {
    thing: random.whole(1, lostThings.length),
    homeland: random.pick(homelands),
    pos: random.pick(hidingPlaces),
    rewards: quests.count % 2 ? { gold: rollWorth(player.town).gold * table.goldRolls } : { energy: table.energy },
    endsAt: 0,
  };
  return true;
}

export function questRecord(visit: Visit): LostItem {
  offerQuest(visit);
  const { player, now } = visit;
  const { current: quest, count, nextAt } = player.lostItems;
  const name = quest ? lostThings[quest.thing - 1]! : "";
  const running = quest?.endsAt ? QuestStatus.searching : QuestStatus.offered;
  return {
    id: quest?.thing ?? 0,
    serial: count,
    name,
    status: quest ? running : QuestStatus.none,
    showRemain: secondsTo(nextAt, now),
    endRemain: secondsTo(quest?.endsAt ?? 0, now),
    params: [quest?.homeland ?? "", name],
    pos: quest?.pos ?? 1,
    rewards: quest?.rewards ?? {},
    islandId: player.town.islandId,
  };
}

/** A visitor has lost something on the island and asks the mayor to look for it. */
export const lostItem = {
  player: { lostItems: (): Quests => ({ current: null, count: 0, nextAt: 0 }) },

  duties: {
    lostItem: {
      minutes: 1,
      run: (visit) => {
        if (offerQuest(visit)) visit.push("lostItem", "");
      },
    },
  },

  handlers: {
    "/lost-item/show": (visit) => ({ lostItem: questRecord(visit) }),

    "/lost-item/begin": (visit) => {
      const quest = visit.player.lostItems.current;
      if (!quest) throw new Refusal("tips20");
      if (quest.endsAt > visit.now) return { lostItem: questRecord(visit) };
      const paid = quest.endsAt ? countVideo(visit) : {};
      quest.endsAt = visit.now + table.searchSeconds * 1000;
      return { ...paid, lostItem: questRecord(visit) };
    },

    // Only the client knows when the thing was found, so its reward may be claimed after the search has ended.
    "/lost-item/end": (visit, { success }) => {
      const quests = visit.player.lostItems;
      const quest = quests.current;
      const isFound = flag(success);
      const island = currentIsland(enterTown(visit));
      if (quest && isFound && !quest.endsAt) throw new Refusal("tips16");
      // Without a quest this repeats a request whose reply was lost: it only gets the new state.
      if (quest) {
        Object.assign(quests, { current: null, nextAt: visit.now + table.restMinutes * minute });
        addGoodwill(island, isFound ? table.thanks : table.letDown);
      }
      const { satisfaction, happy } = moodRecord(visit, island);
      return {
        ...grant(visit, quest && isFound ? quest.rewards : {}),
        satisfaction,
        happy,
        lostItem: questRecord(visit),
      };
    },
  },
} satisfies Feature;
