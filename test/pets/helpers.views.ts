/*
 * Describes how to reach the views of the pet yard, the little pets and the gold pets. Most
 * entries start from a named place and add taps, and some first set up the server's player so that
 * a certain state shows. Reward and announcement views are opened directly, with data from a real
 * exchange, from the login data or written by hand.
 */
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import type { Visit } from "../../server/core/visit.ts";
import { updateGoldPets } from "../../server/pets/gold/workplaces.ts";
import { addFollower } from "../../server/pets/little/followers.ts";
import { followers } from "../../server/pets/little/tables.ts";
import type { Views } from "../driver/ways.ts";

export const openYard = () => openWithReply(ServerMsg.pet_show, ViewType.PetsView);

/** Puts the first pets into the first shops, and keeps only `free` others. */
const employ = (working: number, free: number) => (visit: Visit) => {
  const { pets, league } = visit.player;
  league.team = [];
  // Cuts the list to the working pets plus the free ones. `employ(2, 2)` keeps four pets and sends
  // the first two to buildings 1 and 2. `employ(2, 0)` keeps two, both at work, so none is free.
  pets.adults = pets.adults.slice(0, working + free);
  for (const [index, pet] of pets.adults.slice(0, working).entries()) pet.shop = { islandId: 1, buildId: index + 1 };
  // Comes last, when the list is cut and the shops are assigned, so that it works from the final
  // state.
  updateGoldPets(visit);
};

const little = { goto: "littlePetView" };
const shop = { goto: "littlePetShop" };
/**
 * Taps the button for changing a pet, so the first shop needs one already. The `employ` calls used
 * with it put a pet there.
 */
const choice = { goto: "upgrade1_1", taps: ["BuildLevelUpView/changePetBtn"] };

const openDraws = () =>
  HttpServer._ins.postReq(ServerMsg.little_pet_exchange, { costType: "heart", gotCnt: 2 }, (reply) => {
    LoginData.heart = reply.heart ?? 0;
    openView(ViewType.LittlePetRewardView, {
      data: { ...reply.list[0]!, gotCnt: reply.gotCnt },
      rewardList: reply.rewardList,
    });
  });

/**
 * A `taps` written after a spread replaces the spread one, so the entry for changing a pet repeats
 * the path of `choice` before adding its own button.
 */
export const views: Views = {
  PetsView: { open: openYard },
  LittlePetView: little,
  LittlePetInfoView: { ...little, open: async (game) => game.tap(await game.row("LittlePetView", 0, "BtnInfo")) },
  LittlePetHelpView: { ...little, taps: ["LittlePetView/BtnHelp"] },
  LittlePetUpView: [
    { state: "some", ...little, taps: ["LittlePetView/eUpBtn"] },
    {
      state: "all",
      prepare: ({ player }) => {
        // Gives 70 of every little pet, so that the upgrade covers them all and not just those the
        // player happens to have enough of.
        for (const { id } of followers) addFollower(player.pets, id, 70);
      },
      ...little,
      taps: ["LittlePetView/eUpBtn"],
      wait: 2,
    },
  ],
  LittlePetAddView: { open: () => openView(ViewType.LittlePetAddView, LoginData.resourcePops.littlePet) },
  LittlePetShopView: shop,
  LittlePetRewardRateView: { ...shop, taps: ["LittlePetShopView/BtnHelp"] },
  LittlePetRewardView: { open: openDraws },
  GoldPetsSelectView: [
    { state: "free pets", prepare: employ(2, 2), ...choice },
    { state: "none free", prepare: employ(2, 0), ...choice },
  ],
  GoldPetsChangeView: { prepare: employ(2, 0), ...choice, taps: [...choice.taps, "GoldPetsSelectView/eChangeBtn"] },
  GoldPetsUpView: { open: () => openView(ViewType.GoldPetsUpView, { rate: 12_800, rank: 3 }), wait: 1 },
};
