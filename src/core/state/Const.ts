/** Names and values that several parts of the client share. */
export class Const {
  /** The size of an island's picture. */
  static readonly islandWidth = 2048;
  static readonly islandHeight = 2349;

  // Languages.
  static readonly zh = "zh";
  static readonly zh_tw = "tc";
  static readonly en = "en";
  static readonly pt = "pt";
  static readonly ms = "ms";

  // Channels, and the sign-in methods of the overseas one.
  static readonly tw = "tw";
  static readonly visitor = "visitor";
  static readonly google = "google";
  static readonly apple = "apple";

  // The island's advert buffs.
  static readonly video_serverTime = "serverTime";
  static readonly video_output = "output";
  static readonly video_passNight = "passNight";

  // What the witch of the dice board does.
  static readonly witch_awayAttack = "away_attack";
  static readonly witch_free = "free";
  static readonly witch_goldGush = "goldGush";
  static readonly witch_dice = "dice";
  static readonly witch_awayAd = "away_ad";
  static readonly witch_awaySteal = "away_steal";
  static readonly witch_awayRedBag = "away_redBag";
  static readonly witch_mysticCard = "mysticCard";
  static readonly witch_woodFactory = "away_woodFactory";
  static readonly witch_lottery = "away_lottery";

  // Pictures of the currencies, and their pieces that fly to the counters.
  static readonly urlGold = "image/comIcon/comIcon_gold";
  static readonly urlDiamond = "image/comIcon/comIcon_diamond";
  static readonly urlEnergy = "image/comIcon/comIcon_energy";
  static readonly urlWood = "image/comIcon/comIcon_wood";
  static readonly urlPrestige = "image/comIcon/comIcon_prestige";
  static readonly urlSpineGold = "common/SpineGold";
  static readonly urlSpineDiamond = "common/SpineDiamond";
  static readonly urlSpineEnergy = "common/SpineEnergy";
  static readonly urlSpineWood = "common/SpineWood";
  static readonly urlSpinePetBPScore = "common/SpinePetBPScore";

  // The outline of a price that the player cannot pay.
  static readonly color_not_enough = 0xff3d98;

  // Storage keys for the counters of paid offers, by the occasion of the offer.
  static readonly alert_newGift_login = "alert_newGift_login";
  static readonly alert_coolGift_login = "alert_coolGift_login";
  static readonly alert_newGift_gold = "alert_newGift_gold";
  static readonly alert_newGift_wood = "alert_newGift_wood";
  static readonly alert_newGift_diamond = "alert_newGift_diamond";
  static readonly alert_coolGift_diamond = "alert_coolGift_diamond";
  static readonly alert_dicePack = "alert_dicePack";
  static readonly alert_haveFunGift = "alert_haveFunGift";
  static readonly alert_supermarket = "alert_supermarket";
  static readonly alert_boostCompetition = "alert_boostCompetition";
  static readonly alert_comeOnGift = "alert_comeOnGift";
  static readonly alert_specialDiamond = "alert_specialDiamond";

  // Advert units of the mini-game hosts, and the address of the agreement: settings of the build.
  static readonly adUnitId15: string = import.meta.env.VITE_AD_UNIT_15 ?? "";
  static readonly adUnitId30: string = import.meta.env.VITE_AD_UNIT_30 ?? "";
  static readonly adUnitId60: string = import.meta.env.VITE_AD_UNIT_60 ?? "";
  static readonly userAgentUrl: string = import.meta.env.VITE_AGREEMENT_URL ?? "";

  // Names of stored values and clocks.
  static readonly petOnKook = "petOnKook";
  static readonly petSelectOnKook = "petSelectOnKook";
  static readonly mergeAdTime = "mergeAdTime1";
  static readonly shopWheelAdTime = "shopWheelAdTime";
  static readonly petBoxAdTime = "petBoxAdTime";
  static readonly petInfoViewArrow = "petInfoViewArrow";
  static readonly petJumpBattle = "petJumpBattle";
  static readonly openMergeView = "openMergeView";
}
