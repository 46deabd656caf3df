/*
 * Provides ready-made pills for diamonds, pet food and toys, of which the last two set what their
 * plus opens: the get-resources view for food, a purchase view for toys. The caller's props are
 * spread last, so they win over a preset of the same name.
 */
import type { NodeProps } from "#engine";
import { shopDiamondItemConfigs } from "../../data/shopItems.ts";
import { Pill } from "../../kit/values/Pill.tsx";
import { ViewType } from "../../tables/ViewType.ts";
import { openView } from "../../view/openView.ts";
import { GetResourceViewType, showGetResourceView } from "./more.ts";

export const DiamondPill = (place: NodeProps) => <Pill name="Diamonds" type="diamond" {...place} />;

export const FoodPill = (place: NodeProps) => (
  <Pill
    name="Food"
    type="petFood"
    format={String}
    onPlus={() => showGetResourceView(GetResourceViewType.PetFood)}
    {...place}
  />
);

const buyToys = () => openView(ViewType.ChatHornView, shopDiamondItemConfigs.petToy);

export const ToyPill = (place: NodeProps) => (
  <Pill name="Toys" type="petToy" format={String} onPlus={buyToys} {...place} />
);
