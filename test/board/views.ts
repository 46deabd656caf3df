/*
 * Gives the ways to the board itself and to the views that open from it, such as orders, the race,
 * the witch and the scratch card. Where a view depends on the player's state, `prepare` changes
 * that state on the server before the client goes to the board. Then `open` either works the
 * board's own buttons or calls `openView` with made-up data. The helpers that tap on the board
 * first let it play for 2.5 seconds.
 */
import { FreeType } from "#board/free/feature.ts";
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { DiceGridType } from "#board/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";
import { lookAtAirport, openOrder } from "./airport.ts";
import { landOn } from "./landOn.ts";
import { scratch, swipe } from "./scratch.ts";

/**
 * Returns an opener that `views` can take as it stands. An entry that has more to do afterwards
 * calls the result with its own `game`, as the help of Day3View does.
 */
const tapOnBoard = (button: string) => async (game: Player) => {
  await game.play(2.5);
  await game.tap(button);
};

async function explainCell(game: Player) {
  await game.play(2.5);
  // The name is put together at the moment of the tap, from the step the figure stands on: step 7
  // gives `grid_7`.
  await game.tap(`grid_${QipanInfoData.step}`);
}

/** A card that sent the figure on would be played by itself. */
function meetWitch(visit: Visit) {
  landOn(visit, "witch");
  // Changes the event in place after landing, so its other fields stay as `landOn` left them.
  // Without a witch event, `Object.assign` would throw.
  Object.assign(visit.player.board.event.witch!, { type: "goldGush", stepIdx: 0 });
}

export const views: Views = {
  NewDiceView: [
    { state: "start", goto: "dice", wait: 2.5 },
    {
      state: "plane away",
      // The time is in milliseconds: 5,400,000 are 90 minutes, so the plane is still away when the
      // airport is looked at.
      prepare: ({ player, now }) => (player.fruit.backAt = now + 5_400_000),
      goto: "dice",
      open: lookAtAirport,
    },
    { state: "cell explained", prepare: meetWitch, goto: "dice", open: explainCell },
  ],
  AutoDiceTipView: { open: () => openView(ViewType.AutoDiceTipView) },
  FreeEnergyView: [
    { state: "energy", open: () => openView(ViewType.FreeEnergyView, FreeType.energy) },
    { state: "gold", open: () => openView(ViewType.FreeEnergyView, FreeType.gold) },
  ],
  FreeDiceView: { goto: "dice", open: tapOnBoard("BtnFreeDice") },
  FruitOrderView: [
    { state: "order", goto: "dice", open: openOrder, wait: 1.5 },
    {
      state: "rewards",
      // Adds every box of the order to those already sent, which leaves nothing to send and brings
      // up the rewards.
      prepare: ({ player: { fruit } }) => fruit.sent.push(...fruit.boxes),
      goto: "dice",
      open: openOrder,
      wait: 1.5,
    },
  ],
  Day3View: [
    { state: "ranking", goto: "dice", open: tapOnBoard("BtnRace") },
    {
      state: "help",
      goto: "dice",
      open: async (game) => {
        // The help button belongs to Day3View, so the race has to be opened from the board first.
        await tapOnBoard("BtnRace")(game);
        await game.tap("Day3View/BtnHelp");
      },
    },
  ],
  Day3RewardView: { prepare: ({ player, now }) => (player.day3.endsAt = now), goto: "dice" },
  Day3RulesView: { open: () => openView(ViewType.Day3RulesView) },
  Day3OpenView: { open: () => openView(ViewType.Day3OpenView) },
  Day3FlyAction: {
    goto: "dice",
    open: async (game) => {
      // The event is sent out only when the look at the airport is done.
      await lookAtAirport(game);
      EventCenter.dispatchEvent(EventConst.Day3SingleReward);
    },
    wait: 0.7,
  },
  BusinessView: { goto: "dice", open: tapOnBoard("eBusinessGate") },
  WitchView: { prepare: meetWitch, open: () => openView(ViewType.WitchView), wait: 1.3 },
  WoodFactoryView: { prepare: (visit) => landOn(visit, "woodFactory"), open: () => openView(ViewType.WoodFactoryView) },
  WindfallView: { open: () => openView(ViewType.WindfallView, { bet: 5, gold: 128_000 }) },
  ScratchCardView: {
    prepare: (visit) => landOn(visit, "lottery"),
    goto: "dice",
    open: async (game) => {
      await game.see("ScratchCardView");
      // Shows three degrees of scratching on one card. `scratch` draws two strokes, at 20 and -20,
      // over the lucky number and the first field. Card1 then gets a single stroke at 10, and
      // fields not named here stay covered.
      for (const field of ["LuckyNumber", "Card0"]) await scratch(game, field);
      await swipe(game, "Card1", 10);
    },
  },
  ScratchCardRewardView: { open: () => openView(ViewType.ScratchCardRewardView, 12) },
  TipDrupItemView: { open: () => openView(ViewType.TipDrupItemView, DiceGridType.BagGold), wait: 0.6 },
  UnlockDoubleEnergyView: {
    goto: "dice",
    // The arguments are worked out before the call, so the view does not open until BtnBet has
    // been found on the board.
    open: async (game) =>
      openView(ViewType.UnlockDoubleEnergyView, {
        Image: "image/unlockFeature/image_Bet_2",
        pThis: await game.see("BtnBet"),
      }),
  },
};
