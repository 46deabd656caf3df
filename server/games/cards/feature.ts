/*
 * Connects the card hall to login, to deeds and to its own requests. Each handler passes
 * `requireHall` before it grants, charges or opens anything, then answers with records read after
 * the change. An upgrade also re-enters the town, because the income there depends on card levels.
 */
import { canUpgrade, isFree, isMaxed, packDotIndex } from "#games/cards/wire.ts";
import { videoNew } from "../../board/free/feature.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { speedOf } from "../../town/income.ts";
import { buildings } from "../../town/trouble.ts";
import { currentIsland, enterTown } from "../../town/visit.ts";
import { cardConfigs, cardDot, cardRecords, hasHall, requireHall } from "./collection.ts";
import { openPack, packRecords, packShop } from "./packs.ts";
import { packs, starter, veteranCards } from "./tables.ts";

/**
 * Gives null once no card can rise further, so the place is then no longer named.
 */
const untilAllMaxed = (place: string) => (visit: Visit) => (cardRecords(visit).every(isMaxed) ? null : place);

/** The staff cards and their packs. `effects.ts` has what they do for the player. */
export const cards = {
  player: { cards: () => ({ levels: {}, hasVisited: false }) },

  login: (visit) => ({ cardConfigs: cardConfigs.map(({ id, name }) => ({ id, name })), cardDot: cardDot(visit) }),

  loginDots: (visit) => ({ [packDotIndex]: flagOf(hasHall(visit) && packRecords(visit).some(isFree)) }),

  veteran: ({ player }) => {
    // The levels are copied because upgrades write into this object, and the table is shared by
    // every player set up from it.
    player.cards = { levels: { ...veteranCards.levels }, hasVisited: true };
    Object.assign(player.bag, veteranCards.bag);
  },
  places: { drawCard: untilAllMaxed("cardShop"), upgradeStaff: untilAllMaxed("card") },

  deed: (visit, deed) => {
    if (!deed.startsWith("gain:card") || !hasHall(visit)) return;
    // The whole key is compared, so a gain of `card201` looks only at card 201.
    const gained = cardRecords(visit).find(({ id }) => deed === `gain:card${id}`);
    if (gained && canUpgrade(gained)) visit.push("card:dot", "");
  },

  handlers: {
    "/card/show": (visit) => {
      const { cards } = visit.player;
      requireHall(visit);
      // Runs before the records are built, so the first reply already shows the two starter pieces
      // of card 201.
      if (!cards.hasVisited) grant(visit, starter);
      cards.hasVisited = true;
      return { cards: cardRecords(visit), cardDot: cardDot(visit) };
    },

    "/card/shop-show": (visit) => {
      requireHall(visit);
      return packShop(visit);
    },

    "/card/shop-buy": (visit, params) => {
      requireHall(visit);
      // The pack is opened first, so the shop part of the reply shows the counts and odds that
      // follow from it.
      return { ...openPack(visit, byId(packs, params.id), params), ...packShop(visit) };
    },

    "/card/upgrade": (visit, { id }) => {
      requireHall(visit);
      const card = byId(cardRecords(visit), id);
      if (!canUpgrade(card)) throw new Refusal(isMaxed(card) ? "card35" : "card27");
      charge(visit, { [`card${card.id}`]: card.needPiece });
      // `card` is a snapshot from before the charge. A card at level 2 costs 2 + 2 = 4 pieces and
      // goes to level 3, and the reply has to look the card up again to show that.
      visit.player.cards.levels[card.id] = card.lvl + 1;
      // Counts the income so far at the old rate, and puts the new level to work.
      const town = enterTown(visit);
      visit.did("upgradeStaff");
      return {
        card: byId(cardRecords(visit), id),
        cardDot: cardDot(visit),
        speed: speedOf(town, visit.now),
        videoNew: videoNew(visit),
        ...buildings(visit, currentIsland(town)),
      };
    },
  },
} satisfies Feature;
