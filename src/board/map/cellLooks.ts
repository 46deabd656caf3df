import { getDropItemObj } from "../model/DiceProxy.ts";
import { DiceGridType } from "../wire.ts";

interface CellLook {
  skin: "space" | "gold" | "green" | "yellow" | "purple";
  /** What stands on the cell, by the end of its picture's name. */
  icon?: string;
}

const { Gold, Wood, Steal, Witch, Attack, AD, RedBag, WoodFactory, Lottery, PetFood } = DiceGridType;

const looks: Partial<Record<DiceGridType, CellLook>> = {
  [Gold]: { skin: "gold", icon: "gold" },
  [Wood]: { skin: "space", icon: "tree" },
  [Steal]: { skin: "yellow", icon: "steal" },
  [Witch]: { skin: "space", icon: "witch" },
  [Attack]: { skin: "green", icon: "attack" },
  [AD]: { skin: "green", icon: "ad" },
  [RedBag]: { skin: "green", icon: "redBag" },
  [WoodFactory]: { skin: "green", icon: "woodFactory" },
  [Lottery]: { skin: "green", icon: "lottery" },
  [PetFood]: { skin: "purple", icon: "petFood" },
};

/** Cells whose kind has no look of its own are bare; something may lie on them. */
export const lookOf = (kind: DiceGridType): CellLook => looks[kind] ?? { skin: "space" };

/** Whether a kind is an item that drops onto the board. */
export const isDropItem = (kind: DiceGridType) => getDropItemObj(kind).des !== "";

/** Cells that the figure leaps onto at the end of its way. */
const leapt: DiceGridType[] = [AD, Attack, RedBag, Steal, WoodFactory, Lottery];
export const isLeapt = (kind: DiceGridType | undefined) => kind !== undefined && leapt.includes(kind);

/** Name and explanation of the cells where something happens. */
export const explanations: Partial<Record<DiceGridType, [name: string, des: string]>> = {
  [Attack]: ["ui_dice54", "ui_dice59"],
  [AD]: ["ui_dice55", "ui_dice60"],
  [Steal]: ["ui_dice56", "ui_dice61"],
  [RedBag]: ["ui_dice57", "ui_dice62"],
  [Witch]: ["ui_dice58", "ui_dice63"],
  [WoodFactory]: ["ui_dice109", "ui_dice110"],
  [Lottery]: ["ui_dice111", "ui_dice112"],
};
