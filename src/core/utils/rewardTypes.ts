/*
 * Holds the client's own table of how rewards look, keyed by reward key. `getRewardObj` comes here
 * last: an entry in `LoginData.itemConfigs`, a key containing "card" in small letters and the keys
 * jigsaw1 to jigsaw9 are answered before it. So a new key with a lowercase "card" would never
 * reach this table, while `wantedCard` does because of its capital C. The keys redBag6 to redBag20
 * are looked up as `redBag5`, so that entry serves them too. A key without an entry gets an empty
 * look, not an error.
 */
import type { TextKey } from "../tables/TextKey.ts";

/**
 * `getRewardObj` puts "image/" before the icon, so `energy` ends up with
 * image/comIcon/comIcon_energy2. The folder must therefore be part of the icon, which lets the
 * `pet_adult` entries point into comPet; icons from the server's table get image/comIcon/ in front
 * instead. Animation, quality and shadow have no field here and come out as "" and 0.
 */
interface RewardType {
  /** A picture under `image`. */
  icon: string;
  /** Text keys, like the following two. */
  name: TextKey;
  /**
   * Read only when `counted` is not set, so it has no effect beside it. `counted: true` makes the
   * description "x %s", and "named" makes it the looked-up name followed by "x%s". The fruit
   * entries have neither, so their description is looked up under the empty key.
   */
  desc?: TextKey;
  /**
   * Looked up whether or not `counted` is set; an entry without it, such as `gold`, passes the
   * empty key.
   */
  unit?: TextKey;
  /** The description is the count alone, or the name with it. */
  counted?: true | "named";
}

/** The rewards that the client can show without the server's table. */
export const rewardTypes: Record<string, RewardType> = {
  energy: { icon: "comIcon/comIcon_energy2", name: "ui_shop4", desc: "Bubble_4", unit: "ui_main31" },
  gold: { icon: "comIcon/comIcon_gold2", name: "ui_shop1", desc: "Bubble_1" },
  tGold: { icon: "comIcon/comIcon_gold2", name: "ui_shop1", desc: "Bubble_1" },
  dGold: { icon: "comIcon/comIcon_gold2", name: "ui_shop1", desc: "Bubble_1" },
  diamond: { icon: "comIcon/comIcon_diamond2", name: "ui_shop3", desc: "Bubble_5" },
  wood: { icon: "comIcon/comIcon_wood2", name: "ui_shop2", desc: "Bubble_3" },
  prestige: { icon: "comIcon/comIcon_prestige", name: "ui_main21", counted: true },
  slingshot1: { icon: "comIcon/comIcon_slingshot1", name: "slingshot11", counted: "named" },
  slingshot2: { icon: "comIcon/comIcon_slingshot2", name: "slingshot12", counted: "named" },
  slingshot3: { icon: "comIcon/comIcon_slingshot3", name: "slingshot13", counted: "named" },
  slingshot4: { icon: "comIcon/comIcon_slingshot4", name: "slingshot14", counted: "named" },
  slingshotStone: { icon: "comIcon/comIcon_slingshotStone", name: "slingshot7", desc: "Bubble_8", unit: "ui_main32" },
  slingshotCard: { icon: "comIcon/comIcon_slingshotCard", name: "slingshot10", desc: "Bubble_9", unit: "ui_main31" },
  parkExpelCard: { icon: "comIcon/comIcon_parkExpelCard", name: "park7", desc: "Bubble_10", unit: "ui_main33" },
  parkParts: { icon: "comIcon/comIcon_parkParts", name: "park94", desc: "Bubble_12", unit: "ui_main31" },
  parkGas: { icon: "comIcon/comIcon_parkGas", name: "park95", desc: "Bubble_11", unit: "ui_main34" },
  redBag1: { icon: "comIcon/comIcon_redbag1", name: "card31", desc: "Bubble_14", unit: "ui_main31" },
  redBag2: { icon: "comIcon/comIcon_redbag2", name: "card32", desc: "Bubble_15", unit: "ui_main31" },
  redBag3: { icon: "comIcon/comIcon_redbag3", name: "card33", desc: "Bubble_16", unit: "ui_main31" },
  redBag5: { icon: "comIcon/comIcon_redbag5", name: "card45", desc: "Bubble_20", unit: "ui_main31" },
  horn: { icon: "comIcon/comIcon_horn", name: "ui_shop15", desc: "Bubble_6", unit: "ui_main31" },
  guildCoin: { icon: "comIcon/comIcon_guildCoin", name: "guild188", desc: "Bubble_13" },
  nbJigsaw: { icon: "comIcon/comIcon_nbJigsaw", name: "ui_shop20", desc: "Bubble_7", unit: "ui_main35" },
  giftType6: { icon: "comIcon/comIcon_giftType6", name: "Bubble_18", desc: "Bubble_19", unit: "ui_main31" },
  fruit1: { icon: "comIcon/comIcon_fruit1", name: "fruit2" },
  fruit2: { icon: "comIcon/comIcon_fruit2", name: "fruit1" },
  fruit3: { icon: "comIcon/comIcon_fruit3", name: "fruit3" },
  fruit4: { icon: "comIcon/comIcon_fruit4", name: "fruit4" },
  doubleGoldCard: { icon: "comIcon/comIcon_doublegold", name: "ui_shop111", desc: "Bubble_21", unit: "ui_main33" },
  wantedCard: { icon: "comIcon/comIcon_wantedCard", name: "ui_enemy13", desc: "Bubble_22", unit: "ui_main33" },
  vipDay: { icon: "comIcon/comIcon_vipDay", name: "pic_9", desc: "Bubble_23", unit: "currency1" },
  petFood: { icon: "comIcon/comIcon_petFood", name: "ui_pets98", desc: "Bubble_24", unit: "ui_main31" },
  petToy: { icon: "comIcon/comIcon_petToy", name: "ui_pets99", desc: "Bubble_25", unit: "ui_main31" },
  petSpeBox: { icon: "comIcon/comIcon_box", name: "ui_pets100", desc: "Bubble_26", unit: "ui_main31" },
  petCoin: { icon: "comIcon/comIcon_petCoin", name: "ui_pets221", desc: "Bubble_27" },
  pet_adult_R: { icon: "comPet/petImage/pet_unkown", name: "ui_petOfGradeR", desc: "ui_petOfGradeDes" },
  pet_adult_S: { icon: "comPet/petImage/pet_unkown", name: "ui_petOfGradeS", desc: "ui_petOfGradeDes" },
  pet_adult_SR: { icon: "comPet/petImage/pet_unkown", name: "ui_petOfGradeSR", desc: "ui_petOfGradeDes" },
  pet_adult_SSR: { icon: "comPet/petImage/pet_unkown", name: "ui_petOfGradeSSR", desc: "ui_petOfGradeDes" },
  videoCard: { icon: "comIcon/comIcon_videoCard", name: "ui_shop149", desc: "Bubble_28" },
};
