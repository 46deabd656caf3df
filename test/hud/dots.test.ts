/*
 * Walks through the reasons that light a dot on the main screen, and checks that the dot goes out
 * once the player has dealt with them. A table holds the walks, and one test plays them all in the
 * same way: prepare the server, light the dot, look at the entry, tap it, clear the reason and
 * look again. The game is shared, so a preparation has to remove other reasons for its dot,
 * including those left by earlier walks. The last tests cover the count of pets, the menu's own
 * dot and whether an entry with a dot lacks a walk.
 */
import { afterAll, afterEach, beforeAll, expect, it } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dot } from "#core/kit/index.ts";
import { mainEntries } from "#core/plugins.ts";
import { GuildPosition } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { likes } from "../../server/contests/ranks/tables.ts";
import { allTownspeople } from "../../server/core/directory.ts";
import { sendMail } from "../../server/core/mail.ts";
import { sendNews } from "../../server/core/news.ts";
import { useToday } from "../../server/core/today.ts";
import type { Visit } from "../../server/core/visit.ts";
import { grant } from "../../server/core/wallet.ts";
import { cardConfigs } from "../../server/games/cards/collection.ts";
import { starter, videosPerDay } from "../../server/games/cards/tables.ts";
import { addGuild, membership } from "../../server/guild/guilds.ts";
import { leave as quitGuild, seat } from "../../server/guild/membership.ts";
import { unlocks } from "../../server/hud/unlock/tables.ts";
import { newMergePart } from "../../server/merge/state.ts";
import { energy } from "../../server/merge/tables/board.ts";
import { opensPerDay } from "../../server/pets/box/tables.ts";
import { bookPrizes } from "../../server/pets/index/tables.ts";
import { photos as photoRules } from "../../server/pets/photo/tables.ts";
import { startGift } from "../../server/shop/gifts/runs.ts";
import { petFund, prestigeFund } from "../../server/shop/privileges/tables.ts";
import { rechargeTiers } from "../../server/shop/store/tables.ts";
import { service } from "../../server/town/adService/tables.ts";
import { outdatedOnMainScreen } from "../driver/mainScreen.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";
import { openTab } from "../shop/views.ts";

const game = new Game();
game.frame = 0.1;
beforeAll(() => game.start("1001", "veteran"));
afterEach(() => leave(game, "MainButton"));
afterAll(() => game.stop());

interface Walk {
  /**
   * Name of the main screen's entry, used both to find its dot and to tap it. Several walks may
   * share an entry, one for each reason.
   */
  entry: string;
  reason: string;
  /** Takes away the veteran's other reasons for this dot. */
  prepare?: (visit: Visit) => void;
  /** Lights the dot while the client runs. Without it, the dot is lit from the start. */
  lights?: () => unknown;
  /** What the player does behind the entry to put the dot out. */
  clears?: () => Promise<unknown>;
}

/**
 * Returns a function and does not act at once, because the table of walks is built before the game
 * has started.
 */
const onServer = (act: (visit: Visit) => unknown) => () => game.onServer(act);
const tapTab = async (view: string, index: number) => {
  await game.tapAndWait(game.findAll(`${view}/Tab`)[index]!, 1.5);
};
const tapRow = async (list: string, index: number, button: string) =>
  game.tapAndWait(await game.row(list, index, button), 1.5);

/**
 * Taps the buttons in the order given and closes the rewards after each, so that they do not cover
 * the next button.
 */
async function claim(...buttons: string[]) {
  for (const button of buttons) {
    await game.tap(button);
    await game.closeRewards();
  }
}

/**
 * Record of a single purchase, written straight into the player's bought goods so that a fund
 * counts as paid.
 */
const boughtOnce = { ever: 1, round: 0, inRound: 1 };

/**
 * Sets the amounts to 0 and keeps the keys. The patterns match by prefix: /^pet/ also empties
 * petFood, so a walk that needs such an item has to add it afterwards.
 */
function emptyBag({ player: { bag } }: Visit, kinds: RegExp) {
  for (const key of Object.keys(bag)) if (kinds.test(key)) bag[key] = 0;
}

/**
 * Forgets the progress of the tasks and marks the sign-in chest as claimed, so neither lights the
 * daily entry.
 */
const withoutDailyRewards = ({ player }: Visit) => {
  player.tasks = {};
  player.ladders = {};
  player.signIn.claimed = { 1: 1 };
};

/**
 * With no cards or packs in the bag and the day's card videos used up, the hall has no reason of
 * its own for a dot.
 */
function withoutCards(visit: Visit) {
  emptyBag(visit, /^(card|redBag)/);
  visit.player.today.cardVideo = videosPerDay;
}

/**
 * Marks the prizes of the pet book as claimed, fills the photo wall and removes the followers,
 * which leaves the free box as the reason for a dot.
 */
function withOnlyPetBox(visit: Visit) {
  const { player } = visit;
  emptyBag(visit, /^pet/);
  player.petBook.claimed = bookPrizes.map(({ id }) => id);
  const { album } = player.petPhotos;
  // No new pet's photo beats these.
  player.petPhotos.wall = Array(photoRules.wall).fill({ ...album[0], score: 1e9 });
  Object.assign(player.pets.followers, { owned: {}, team: [] });
}

const walks: Walk[] = [
  {
    entry: "main_btn_daily",
    reason: "a finished task",
    prepare: withoutDailyRewards,
    lights: onServer((visit) => visit.did("sendEnergy")),
    clears: () => tapRow("TaskPage", 0, "BtnGot"),
  },
  {
    entry: "main_btn_daily",
    reason: "a chest of the sign-in",
    // The shared preparation marks chest 1 as claimed, so the claims have to be emptied after it.
    prepare: (visit) => {
      withoutDailyRewards(visit);
      visit.player.signIn.claimed = {};
    },
    clears: async () => {
      await game.tapAndWait("DailyWelfareView/Toggle1");
      await claim("SignPage/Box0");
    },
  },
  {
    entry: "main_btn_daily",
    reason: "the day's sign-in",
    // Moving the last sign-in back by one day makes today's sign-in open again.
    prepare: (visit) => {
      withoutDailyRewards(visit);
      visit.player.signIn.lastDay--;
    },
    // Signing in leaves a task reward to claim, which would keep the dot lit, so the task page is
    // visited as well.
    clears: async () => {
      await claim("SignPage/BtnSign");
      await game.tap("DailyWelfareView/Toggle2");
      await tapRow("TaskPage", 0, "BtnGot");
    },
  },
  { entry: "paidNewGift", reason: "the gift's next day", clears: () => claim("PaidNewGiftView/BtnGot") },
  {
    entry: "PaidWalfare",
    reason: "the card's daily reward",
    // The card is claimed in the privilege view itself, and the dot is then looked for back in the
    // town.
    lights: async () => {
      await game.goto("privilege");
      await game.play(1.5);
      await claim("PaidPrivilegeView/MonthBtn");
    },
    clears: () => claim("PaidPrivilegeView/BtnGot"),
  },
  {
    entry: "PaidWalfare",
    reason: "a rung of the prestige fund",
    // The first rung is already claimed and the prestige stands one point below the second. If
    // that needed 300, the player would hold 299, and the one point granted later would reach it.
    prepare: ({ player }) => {
      player.bought[prestigeFund.orderId] = boughtOnce;
      Object.assign(player.funds, { prestige: [prestigeFund.rungs[0]!.id], isLong: true });
      player.bag.prestige = prestigeFund.rungs[1]!.need - 1;
    },
    // The grant happens on the server, and its result is handed to the client as the new totals.
    lights: () => DataProxy.takeTotals(game.onServer((visit) => grant(visit, { prestige: 1 }))),
    clears: async () => {
      await tapTab("PaidPrivilegeView", 2);
      // Row 1 is the second rung, because rows count from 0.
      await tapRow("PaidPrivilegeView/fundList", 1, "BtnGot");
    },
  },
  {
    entry: "PaidWalfare",
    reason: "a rung of the pet fund",
    // Set up like the prestige fund: first rung claimed, score one point short of the second, so a
    // single new pet is enough.
    prepare: ({ player }) => {
      player.bought[petFund.orderId] = boughtOnce;
      player.funds.pet = [petFund.rungs[0]!.id];
      player.funds.petScore = petFund.rungs[1]!.need - 1;
    },
    lights: onServer((visit) => visit.did("getPet:R")),
    clears: async () => {
      await tapTab("PaidPrivilegeView", 3);
      await tapRow("PaidPrivilegeView/petList", 1, "BtnGot");
    },
  },
  {
    entry: "PaidShop",
    reason: "a top-up tier, a free spin and the day's reward",
    // The total paid equals what the first tier needs, so reaching the amount exactly has to
    // count.
    prepare: ({ player }) => (player.payments.totalPaid = rechargeTiers[0]!.need),
    // Three reasons light this dot together, so the tier, the spin and the daily reward on the
    // second tab all have to be taken before it goes out.
    clears: async () => {
      await claim("PaidShopView/getBtn/BtnGot");
      await game.tapInTurn("PaidShopView/lotteryBtn");
      await game.play(1);
      await claim("PaidShopWheelView/rollBt");
      await game.tapInTurn("PaidShopWheelView/btnClose");
      await openTab(game, 1);
      await claim("PaidShopView/freeBtn/BtnGot");
    },
  },
  {
    entry: "coolGiftGate",
    reason: "a free step",
    prepare: (visit) => startGift(visit, "coolGift"),
    clears: () => tapRow("PaidCoolGiftView", 0, "BtnTake"),
  },
  {
    entry: "main_btn_adServer",
    reason: "the day's videos",
    // A card holder is not offered the week's trial on the way.
    prepare: ({ player }) => (player.vipUntil = -1),
    lights: onServer((visit) => visit.did("video", service.videos)),
    clears: async () => {
      await claim("AdServerView/BtnGift");
      await game.tap("AdServerView/BtnOpen/BtnGot");
    },
  },

  {
    entry: "act_slingshot",
    reason: "a set to exchange",
    // The bag is emptied first, so the pieces put in afterwards are the only ones to exchange.
    prepare: (visit) => {
      emptyBag(visit, /^slingshot/);
      Object.assign(visit.player.bag, { slingshot1: 2, slingshot2: 1 });
    },
    clears: async () => {
      await game.tapInTurn("SlingshotView/exchangeBtn");
      await tapRow("SlingshotExchangeView", 0, "BtnBox");
      await claim("SlingshotRewardView/BtnExchange");
    },
  },
  {
    entry: "act_jigsaw",
    reason: "a new piece",
    // With empty slots and no pieces in the bag, whatever piece the video gives is a new one.
    prepare: (visit) => {
      visit.player.jigsaw.slots.fill(0);
      emptyBag(visit, /^jigsaw/);
    },
    // Getting the piece takes a visit to the jigsaw, and the dot then waits until the piece is put
    // into its place.
    lights: async () => {
      await game.goto("jigsaw");
      await game.play(1);
      await claim("JigsawView/BtnVideo");
    },
    clears: () => game.tap("JigsawView/btnAddAllJigsaw"),
  },
  {
    entry: "act_parking",
    reason: "a full car and a message",
    prepare: ({ player: { park, bag } }) => {
      Object.assign(park, { points: 0, claimed: 4, dice: 0, unread: 1 });
      bag.parkParts = 0;
    },
    // The car is recycled and the messages are opened, since either one alone would leave the dot
    // lit.
    clears: async () => {
      await game.tapInTurn("site1/carSpr", "ParkingCarInfoView/recycleNode");
      await game.play(3);
      await game.tap("ParkingView/BtnMessage");
    },
  },
  { entry: "act_bestMayor", reason: "a level", clears: () => game.closeRewards() },
  {
    entry: "act_petSmash",
    reason: "a finished task",
    prepare: withoutDailyRewards,
    lights: onServer((visit) => visit.did("roll", 50)),
    clears: async () => {
      await game.tap("PetSmashView/BtnTask");
      await tapRow("PetSmashTaskView", 3, "BtnGot");
    },
  },
  {
    entry: "act_redFlower",
    reason: "a finished task",
    prepare: withoutDailyRewards,
    lights: onServer((visit) => visit.did("spend:energy", 60)),
    clears: async () => {
      await game.tapAndWait("RedFlowerView/Day1");
      await tapRow("RedFlowerView/TaskNode", 1, "BtnGot");
    },
  },
  {
    entry: "act_petPeak",
    reason: "coins to exchange",
    prepare: ({ player }) => (player.peak.coins = 100),
    clears: async () => {
      await game.see("PetPeakView/Tabs");
      await tapTab("PetPeakView/Tabs", 2);
      await tapRow("PetPeakView/Goods", 0, "BtnExchange");
    },
  },

  {
    entry: "m_rank",
    reason: "the day's likes",
    // The likes of the two ladders are counted apart, so one is given on the first tab and one on
    // the second.
    clears: async () => {
      await claim("BtnLike");
      await tapTab("ScoreTabs", 1);
      await claim("BtnLike");
    },
  },
  { entry: "m_notice", reason: "an unread notice" },
  {
    entry: "m_news",
    reason: "another player's deed",
    // News that is already unread would light the dot before the new deed arrives.
    prepare: ({ player }) => (player.news.isUnread = false),
    lights: onServer((visit) => sendNews(visit, { from: allTownspeople(visit)[0]!, content: "ui_msg7" })),
  },
  {
    entry: "m_mails",
    reason: "an attachment that is claimed and deleted",
    // An empty box makes the new mail row 0, which the steps below rely on.
    prepare: ({ player }) => (player.mail.box = []),
    lights: onServer((visit) => sendMail(visit, { title: "mail7", content: "mail8", rewards: { diamond: 7 } })),
    // The row's button is tapped twice. The first tap opens the mail so that its attachment can be
    // claimed, and the second deletes it.
    clears: async () => {
      await tapRow("MailView", 0, "BtnAction");
      await claim("MailDetailView/BtnClaim");
      await game.tapAndWait("MailDetailView/BtnClose");
      await tapRow("MailView", 0, "BtnAction");
    },
  },
  {
    entry: "m_friend",
    reason: "gifts and a request",
    // Friends who have given today's gift do not return ours within the minute.
    prepare: (visit) => {
      // Marks the gift to this player as given today by each friend. For player 1001 the key is
      // friendGiftTo1001.
      for (const { uid } of visit.player.friends) useToday(visit.of(uid)!, `friendGiftTo${visit.player.uid}`, 1);
    },
    // Sending the gifts clears one reason, and opening the second tab, where the request waits,
    // clears the other.
    clears: async () => {
      await claim("FriendView/BtnSendAll");
      await tapTab("FriendView", 1);
    },
  },
  {
    entry: "m_hall",
    reason: "a card that can rise",
    prepare: withoutCards,
    lights: onServer((visit) => {
      // The levels are wiped before the starter cards are granted, so those cards count towards a
      // rise.
      visit.player.cards.levels = {};
      grant(visit, starter);
    }),
    clears: () => game.tapInTurn("Card201", "CardInfoView/upgradeBtn"),
  },
  {
    entry: "m_hall",
    reason: "a pack",
    // The pack is added after withoutCards, which would empty it. Putting the cards at level 5
    // keeps those drawn from the pack from lighting the same dot.
    prepare: (visit) => {
      withoutCards(visit);
      visit.player.bag.redBag2 = 1;
      visit.player.cards.levels = Object.fromEntries(cardConfigs.map(({ id }) => [id, 5]));
    },
    clears: async () => {
      await game.tap("CardView/BtnDraw");
      await claim("CardGiftView/BtnOpen");
    },
  },

  {
    entry: "menu_btn_guild",
    reason: "the day's sign-in and a race task to take",
    // Moves the veteran into a new guild where he is the only member and its leader, so other
    // members give no reason for a dot. The old guild is read before he quits, because the new one
    // is made from it.
    prepare: (visit) => {
      const { guild } = membership(visit);
      quitGuild(visit, ChatType.ChatGuildMsgQuit);
      const alone = Object.assign(addGuild(visit, "alone", guild), { contact: "here" });
      seat(visit, alone, GuildPosition.leader);
      emptyBag(visit, /^guildCoin/);
      visit.player.bossFight.diceUsed = 0;
    },
    // The sign-in is claimed in the hall. The race is a view of its own, which gets three seconds
    // to open before a task is chosen and taken.
    clears: async () => {
      await claim("Hall/BtnSign");
      await game.tapInTurn("Tabs/Toggle3", "Race/BtnEnter");
      await game.play(3);
      await game.tapInTurn("BtnTasks", "BalloonGuildTaskView/Offer", "BalloonGuildTaskView/BtnTask");
    },
  },
  {
    entry: "menu_btn_merge",
    reason: "free energy",
    // A new board takes the place of the veteran's, with its energy already at the maximum.
    prepare: ({ player: { merge } }) => {
      merge.state = newMergePart().state;
      merge.state.mergeEnergy.energy = energy.max;
    },
    // The walk goes back to the town by itself, because the mark it looks for is on the main
    // screen.
    clears: async () => {
      await game.tap("MergeView/btnEnergy");
      await claim("MergeEnergy/BtnFree");
      await leave(game, "MergeView");
      // With nothing to claim, full energy shows a mark in the dot's place.
      await game.see("menu_btn_merge/diceMaxNode");
    },
  },
  {
    entry: "menu_btn_pet",
    reason: "the free box",
    prepare: withOnlyPetBox,
    clears: async () => {
      await game.tapInTurn("PetNewView/btn_box");
      await game.play(1);
      await game.tapAndWait("PetBoxView/BtnFree", 3);
    },
  },
  {
    entry: "menu_btn_explore",
    reason: "the road, until it is opened",
    // Holds exactly the prestige that the pet system needs, with the systems up to that amount
    // already opened, so the road is the reason left. Systems without a prestige condition are
    // skipped. The prestige survives withOnlyPetBox, whose pattern does not match that key.
    prepare: (visit) => {
      const { player } = visit;
      const need = unlocks.find(({ system }) => system === "pet")!.prestige!;
      const opened = unlocks.filter(({ prestige }) => prestige && prestige <= need).map(({ system }) => system);
      player.unlocks = { opened, energySpent: 0 };
      player.bag.prestige = need;
      player.league.isUnlocked = false;
      player.today.dailyEnergy1 = 1;
      withOnlyPetBox(visit);
    },
    clears: () => game.tap("SelectWayView/eStartBtn"),
  },
];

/**
 * Button that opens the group for a place. Other places have no group, and their entries are
 * looked for directly on the screen.
 */
const groups: Record<string, string> = { menu: "main_btn_menu", activities: "main_btn_activity" };

/** Returns to the town and finds an entry, in its group if it has one. */
async function reach(name: string) {
  await leave(game, "MainButton");
  await game.play(1);
  const group = groups[mainEntries().find((entry) => entry.name === name)!.place];
  // The group's button also closes it, so it is tapped only while the entry is not to be seen.
  if (group && !game.find(name)) await game.tap(group);
  return game.see(name);
}

/**
 * Gives whether the entry's dot counts more than 0. It fails on an entry without a dot, and it
 * leaves the entry's group open so that the entry can be tapped next.
 */
const isLit = async (name: string) => Boolean((await reach(name)).findComponent(Dot)!.count);

it.each(walks)("lights $entry for $reason, and puts it out", async ({ entry, prepare, lights, clears }) => {
  await game.follow({ view: "MainButton", title: entry, prepare, happens() {}, wait: 0.5 });
  if (lights) {
    // A dot that is lit already would prove nothing about the reason, so the preparation must have
    // put it out. Walks without lights skip this.
    expect(await isLit(entry), "lit before").toBe(false);
    await lights();
  }
  expect(await isLit(entry), "lit").toBe(true);
  // The check before has brought the entry into view, in an opened group if it has one.
  await game.tapAndWait(entry, 3);
  await clears?.();
  await game.play(1);
  // Looking again goes back to the town first, so a view left open by the walk does no harm.
  expect(await isLit(entry), "lit afterwards").toBe(false);
  // Besides the dot, nothing else on the main screen may be out of date.
  expect(await outdatedOnMainScreen(game)).toEqual([]);
  expect(game.faults).toEqual([]);
});

it("counts the pets that can level up while nothing else waits for the player", async () => {
  const prepare = (visit: Visit) => {
    withOnlyPetBox(visit);
    visit.player.today["petBox:free"] = opensPerDay.free;
    // Set after withOnlyPetBox, which empties everything in the bag that begins with "pet", and so
    // the food too.
    visit.player.bag.petFood = 1_000_000;
  };
  await game.follow({ view: "MainButton", title: "pets", prepare });
  const adults = game.onServer(({ player }) => player.pets.adults.length);
  // More than 1 shows that the pets are counted and not merely marked, and the count cannot exceed
  // the adult pets.
  expect(Number(game.text("menu_btn_pet/Dot"))).toBeGreaterThan(1);
  expect(Number(game.text("menu_btn_pet/Dot"))).toBeLessThanOrEqual(adults);
});

it("lights the menu's button with an entry inside, and leads there", async () => {
  // Takes away the reasons of the menu's other entries, so that the unread notice is the one left.
  const prepare = ({ player }: Visit) => {
    Object.assign(player, { friends: [], hasUnreadFriendNotices: false });
    Object.assign(player.today, { "like:speed": likes.perDay, "like:pet": likes.perDay });
    player.mail.box = [];
    player.news.isUnread = false;
  };
  await game.follow({ view: "MainButton", title: "menu", prepare });
  // The dot itself is tapped, not the menu's button, and it has to open the notices. Once they are
  // closed, the dot is gone.
  await game.tapInTurn("menuBtnRed", "NoticeView/BtnClose");
  expect(game.find("menuBtnRed")).toBeNull();
});

it("has walked the dot of every entry", () => {
  // The activities' button follows its entries, and journeys on other channels invite friends and bind the account.
  const walked = [...walks.map(({ entry }) => entry), "main_btn_activity", "act_popularize", "main_btn_fb"];
  // A new entry with a dot fails here until it gets a walk or is named in the list above.
  expect(mainEntries().filter((entry) => "dot" in entry && !walked.includes(entry.name))).toEqual([]);
});
