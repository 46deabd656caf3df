/*
 * Builds one flat list of display rows and turns it into the `itemConfigs` that every sign-in
 * reply carries. Single items are written out, numbered families come from short id lists, and pet
 * tags and little pets follow the pet tables, so a new species or follower gets its row without a
 * change here. The last step numbers the rows by position and fills in what a row leaves out.
 */
import type { ItemConfig } from "#core/data/wire.ts";
import type { TextKey } from "../../core/texts.ts";
import { followers } from "../../pets/little/tables.ts";
import { species } from "../../pets/tables/pets.ts";

/**
 * A row before it gets its number. The id, `qqDesc` and `shadow` have no place here, since
 * `itemConfigs` sets them for every row alike.
 */
interface Item {
  /** The reward key. */
  type: string;
  /** A picture under `image/comIcon`. */
  icon: string;
  /**
   * The id lists are `as const` so that a template such as `ui_frameName${id}` keeps its exact
   * literal type and is checked against the known text keys. With plain numbers the compiler could
   * not tell which key is meant.
   */
  name: TextKey;
  /**
   * Rows may share a text: all pet tags use `ui_petTagDes`, and the three guild boss boxes use
   * `guildGift18`.
   */
  desc: TextKey;
  unit: TextKey;
  /**
   * Left out, it becomes 0. Merge boxes count from 0, so `mergeBox1` has 0 and `mergeBox6` has 5.
   * For `randomLittlePetAll`, `Number("All")` is NaN, which `|| 0` turns into 0.
   */
  quality?: number;
  /**
   * Left out, it becomes an empty text. A key names the picture of the box it belongs to:
   * `petBoxKey2` and `petBox2` both have `comIcon_petBox2`.
   */
  animation?: string;
}

/**
 * The order matters, because a row's id is its index plus 1: heart is 1, mergeEnergy 2, the merge
 * boxes 3 to 8, petTicket 9. A row put in the middle shifts the ids of all that follow. Frame 14
 * stands apart from the other frames because its texts have keys of their own.
 */
const items: Item[] = [
  { type: "heart", icon: "comIcon_heart", name: "ui_heart", desc: "uiDes_heart", unit: "ui_main31" },
  { type: "mergeEnergy", icon: "comIcon_mergeEnergy", name: "Bubble_32", desc: "Bubble_33", unit: "ui_main31" },
  ...([1, 2, 3, 4, 5, 6] as const).map(
    (lvl): Item => ({
      type: `mergeBox${lvl}`,
      icon: `comIcon_mergeBox${lvl}`,
      name: `mergeTitle120${lvl}`,
      desc: `mergeDes120${lvl}`,
      unit: "ui_main31",
      quality: lvl - 1,
    }),
  ),
  { type: "petTicket", icon: "comIcon_petTicket", name: "ui_pets234", desc: "Bubble_29", unit: "ui_main33" },
  { type: "petMedicine", icon: "comIcon_petMedicine", name: "Bubble_34", desc: "Bubble_30", unit: "ui_main31" },
  {
    type: "avatarFrame14",
    icon: "comIcon_avatarFrame14",
    name: "redFlower_10",
    desc: "redFlower_11",
    unit: "ui_main31",
    quality: 4,
  },
  ...([4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 15, 16] as const).map(
    (id): Item => ({
      type: `avatarFrame${id}`,
      icon: `comIcon_avatarFrame${id}`,
      name: `ui_frameName${id}`,
      desc: `ui_frameDes${id}`,
      unit: "ui_main31",
      quality: 4,
    }),
  ),
  { type: "redFlowerCoin", icon: "comIcon_redFlowerCoin", name: "redFlower_8", desc: "redFlower_9", unit: "ui_main31" },
  { type: "popularizeCoin", icon: "comIcon_popularizeCoin", name: "Bubble_35", desc: "Bubble_31", unit: "ui_main31" },
  {
    type: "guildOctopusSpirit",
    icon: "comIcon_guildOctopusSpirit",
    name: "guildOctopus8",
    desc: "guildOctopus_energyAbout",
    unit: "ui_main31",
  },
  ...(["guildGift4", "guildGift5", "guildGift6"] as const).map(
    (name, index): Item => ({
      type: `guildBossBox${index + 1}`,
      icon: "comIcon_guildBossBox",
      name,
      desc: "guildGift18",
      unit: "ui_main31",
    }),
  ),
  {
    type: "goldWashShovel",
    icon: "comIcon_goldWashShovel",
    name: "ui_goldWashShovel",
    desc: "ui_goldWashShovelDes",
    unit: "ui_main31",
  },
  {
    type: "goldWashFlag",
    icon: "comIcon_goldWashFlag",
    name: "ui_goldWashFlag",
    desc: "ui_goldWashFlagDes",
    unit: "ui_main31",
  },
  {
    type: "goldWashBone",
    icon: "comIcon_goldWashBone",
    name: "ui_goldWashBone",
    desc: "ui_goldWashBoneDes",
    unit: "ui_main31",
  },
  {
    type: "goldWashGold",
    icon: "comIcon_goldWashGold",
    name: "guildGoldWash121",
    desc: "goldWash_goldDes",
    unit: "ui_main35",
  },
  { type: "airTicket", icon: "comIcon_airTicket", name: "ui_airTicket", desc: "uiDes_airTicket", unit: "ui_main33" },
  {
    type: "colorStone",
    icon: "comIcon_colorStone",
    name: "ui_colorStone",
    desc: "ui_colorStoneDes",
    unit: "ui_main31",
  },
  ...([1, 2, 3] as const).map(
    (box): Item => ({
      type: `petBoxKey${box}`,
      icon: `comIcon_petBoxKey${box}`,
      name: `ui_petBoxKey${box}`,
      desc: `ui_petBoxKeyDes${box}`,
      unit: "ui_main31",
      animation: `comIcon_petBox${box}`,
    }),
  ),
  ...([1, 2, 3, 4, 5] as const).map(
    (box): Item => ({
      type: `petBox${box}`,
      icon: `comIcon_petBox${box}`,
      name: `ui_petBox${box}`,
      desc: `ui_petBoxDes${box}`,
      unit: "ui_main31",
      animation: `comIcon_petBox${box}`,
    }),
  ),
  ...species.map(
    ({ uuid }): Item => ({
      type: `petTag${uuid}`,
      icon: `comIcon_petTag${uuid}`,
      name: `ui_petTag${uuid}`,
      desc: "ui_petTagDes",
      unit: "ui_main31",
    }),
  ),
  ...([1, 2, 3, 4, 5, 6, "All"] as const).map(
    (quality): Item => ({
      type: `randomLittlePet${quality}`,
      icon: `comIcon_randomLittlePet${quality}`,
      name: `ui_randomLittlePet${quality}`,
      desc: `uiDes_randomLittlePet${quality}`,
      unit: "ui_main32",
      quality: Number(quality) || 0,
    }),
  ),
  ...followers.map(
    ({ id, title, quality }): Item => ({
      type: `littlePet${id}`,
      icon: `comIcon_littlePet${id}`,
      name: title,
      desc: "littlePet01",
      unit: "ui_main32",
      quality,
    }),
  ),
];

/** Display data for the reward keys that the client has no picture and name for. */
export const itemConfigs: ItemConfig[] = items.map((item, index) => ({
  id: index + 1,
  qqDesc: "",
  animation: "",
  quality: 0,
  shadow: 0,
  ...item,
}));
