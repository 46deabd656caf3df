import { FreeType } from "#board/offers.ts";
import { DiceGridType } from "#board/wire.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/ways.ts";
import type { Views } from "../driver/ways.ts";

export const views: Views = {
  NewDiceView: { goto: "dice", wait: 2.5 },
  AutoDiceTipView: { open: () => openView(ViewType.AutoDiceTipView) },
  FreeEnergyView: [
    {
      state: "energy",
      prepare: ({ player }) => (player.bag.energy = 0),
      goto: "dice",
      open: async (game) => {
        await game.play(2);
        await game.tap("NewDiceView/BtnRoll");
      },
    },
    { state: "gold", open: () => openView(ViewType.FreeEnergyView, FreeType.gold) },
  ],
  TipDrupItemView: { open: () => openView(ViewType.TipDrupItemView, DiceGridType.BagGold), wait: 0.6 },
  UnlockDoubleEnergyView: {
    goto: "dice",
    open: async (game) => openView(ViewType.UnlockDoubleEnergyView, { Image: "", pThis: await game.see("BtnBet") }),
  },
};
