/*
 * Keeps one mutable record in static fields, so no instance is made and importers share the same
 * object. `LoginData` is the class itself under a wider type, not a copy, and a write through it
 * is seen by its other readers. Blocks that only `LoginBlocks` declares exist in that type alone
 * until something assigns them. `recordDefaults` is a spread taken once, when the module loads; it
 * holds the fields declared here but not those inherited from `Carried`. The spread is shallow, so
 * editing a nested object or array in place changes the saved default too, while assigning a new
 * one to the field does not.
 */
import type { BoardBlock, IslandBlock, LoginBlocks, PlayerRecord } from "../data/wire.ts";
import { Carried } from "./carried.ts";

/**
 * The player record, as the server last sent it. The values here are defaults, until a reply replaces them; `wire.ts`
 * explains the fields.
 */
class CoreRecord extends Carried {
  static uid = 2;
  static token = "";
  /**
   * A class has a built-in, read-only `name` holding its own name. This field redefines it, so it
   * reads as an empty string instead of "CoreRecord" and can be assigned later. That relies on
   * static fields being defined, not assigned; a plain assignment to the built-in property would
   * throw.
   */
  static override name = "";
  static headImg = "";
  static gender = 0;
  static nowAvatarFrame = 1;
  static title = 0;
  static myZoneId = 1;
  static channel = "";
  static shareCode = "";
  static keepsAnswers = 0;
  static isNew = 0;
  static auth = 0;
  static authDot = 0;
  /**
   * The type is taken from `PlayerRecord` by key, here and below, because the literal alone would
   * give a narrower one: `{ diamond: 100 }` would allow no other reward, and an empty list would
   * say nothing about its items.
   */
  static authRewards: PlayerRecord["authRewards"] = { diamond: 100 };
  static stat: PlayerRecord["stat"] = { rename: 2 };
  static renameCost = 0;
  static bindGoogle = 0;
  static bindApple = 0;
  static fbUname = "";
  static fbGotReward = 0;
  static setting: PlayerRecord["setting"] = { beijing: true, sound: true };
  static friendRemarks: PlayerRecord["friendRemarks"] = {};
  static blackIds: PlayerRecord["blackIds"] = [];

  static gold = 36;
  static diamond = 36;
  static wood = 0;
  static energy = 20;
  /**
   * The default `energy` of 20 is above this 6, so code that runs before a reply cannot count on
   * `energy` being at most `maxEnergy`.
   */
  static maxEnergy = 6;
  static energyRemainSecond = 0;
  static prestige = 20;
  static speed = 10;
  static heart = 0;
  static horn = 20;
  static petProp: PlayerRecord["petProp"] = [100, 200, 0];
  static petTag: PlayerRecord["petTag"] = {};
  static petBoxKeys: PlayerRecord["petBoxKeys"] = [];
  static videoCard = 0;
  static doubleGoldCard = 0;
  static wantedCard = 0;
  static trashCanFree = 0;
  static totalPetScore = 0;
  static totalPaid = 0;
  static vipRemain = 10;

  static addSpeed = 0;
  static addSpeedRank = 0;
  static addPetScore = 0;
  static addPetScoreRank = 0;
  static rankDotNew: PlayerRecord["rankDotNew"] = [1, 1];
  static rankLikeRemain = 0;
  static speedRankLikeRemain = 0;

  static loginDot: PlayerRecord["loginDot"] = [];
  static cardDot = 0;
  static mailDot = 0;
  static msgDot = 0;
  static noticeDot = 0;
  static dailyTaskDot = 0;
  static dailyEnergyDot = 0;
  static avatarFrameDot = 0;
  static battlePassDot = 0;
  static monthDiamondCardDot = 0;
  static shopPrestigeDot = 0;
  static ultimateServiceDot = 0;
  static mergeDot = 1;
  static chatDot = 0;
  static selectionNewDot = 0;

  /**
   * The values are strings, even where they hold digits. Convert them before doing arithmetic or
   * comparing: "1800" + 1 gives "18001", and two strings compare as text, so "900" ranks above
   * "1800".
   */
  static envConf: PlayerRecord["envConf"] = {
    discordURL: "",
    groupCode: "",
    officialCode: "",
    bannerScore: "",
    qq_ios: "",
    qq_android: "",
    shareLimitMinTime: "1800",
    shareLimitTime: "3000",
    DailyShareCnt: "1",
    dirShare: "1",
    version: "1",
    customerQQ: "123456",
    playerQQ: "123456",
    newGiftCdLimit: "123456",
    newGoalRemain: "5",
    showVipBroadCnt: "3",
    popCommentNewGoalId: "",
  };
  /**
   * These values are numbers, unlike those in `envConf`. `newGiftCdLimit` occurs in both blocks,
   * as the string "123456" there and as 0 here, so the two are not interchangeable.
   */
  static constConfig: PlayerRecord["constConfig"] = {
    newGiftCdLimit: 0,
    directShareLimit: 0,
    fixSpeedUpPerSecond: 0,
    interstitialAdFactor1: 0.8,
    interstitialAdFactor2: 5,
    joinDiscordDiamond: 0,
  };
  static itemConfigs: PlayerRecord["itemConfigs"] = [
    {
      desc: "Bubble_1",
      icon: "comIcon_gold2",
      id: 1,
      name: "ui_shop1",
      type: "gold",
      unit: "ui_main31",
      animation: "",
      quality: 0,
      shadow: 0,
      qqDesc: "",
    },
  ];
  static cardConfigs: PlayerRecord["cardConfigs"] = [{ id: 101, name: "card_role101" }];
  /**
   * `money10Bet` is stored, not computed: 50 is ten times the `money` of 5, and changing one
   * leaves the other as it was. `numAdd10Bet` is a string although `num` beside it is a number.
   */
  static shopDiamondItemConfigs: PlayerRecord["shopDiamondItemConfigs"] = [
    {
      id: 1,
      money: 5,
      money10Bet: 50,
      numAdd10Bet: "0",
      name: "ui_shop15",
      num: 5,
      payType: "diamond",
      show: 1,
      type: "horn",
    },
  ];
  static petDetailsConfig: PlayerRecord["petDetailsConfig"] = {
    1: [
      { uuid: 10010, name: "ui_pets44" },
      { uuid: 10020, name: "ui_pets45" },
    ],
  };
  /**
   * Quality 1 gets five rows: the first with score 0 and pre 2, then four with score 100 and pre
   * 10. The callback runs once per row, so the four are separate objects and editing one leaves
   * the others alone.
   */
  static petQualityConfig: PlayerRecord["petQualityConfig"] = {
    1: [{ score: 0, pre: 2 }, ...Array.from({ length: 4 }, () => ({ score: 100, pre: 10 }))],
  };
  static petQualityConfigPrestige: PlayerRecord["petQualityConfigPrestige"] = { N0: { pre: 1, score: 0 } };
  static gradeConfigs: PlayerRecord["gradeConfigs"] = [{ grade: 1, id: 1, levelCnt: 3, name: "ui_pets278", stage: 3 }];
  static littlePetConfigList: PlayerRecord["littlePetConfigList"] = [
    { id: 101, title: "疯狂小野猪", quality: 1, des: ["xxx", "xzz"] },
  ];
  static qipanBetConfig: PlayerRecord["qipanBetConfig"] = [{ bet: 1, limit: 0 }];
  static day3StarConfig: PlayerRecord["day3StarConfig"] = [{ describe: "捣乱建筑", id: 1, num: 3 }];
  static signConfig: PlayerRecord["signConfig"] = [{ id: 1, rewards: { diamond: 100 } }];
  static signCumulativeConfig: PlayerRecord["signCumulativeConfig"] = [
    { addDay: 8, id: 1, rewards: { petFood: 100, petToy: 1 } },
  ];
  static shareConfigs: PlayerRecord["shareConfigs"] = [{ active: 1, desc: "des1", id: 1, img: "" }];
  static directShareRewards: PlayerRecord["directShareRewards"] = { diamond: 10 };
  static directShareRewardsBig: PlayerRecord["directShareRewardsBig"] = [
    { id: 1, rewards: { gold: 22895085, wood: 150 }, shareNum: 1 },
  ];
  static setMemberAutoQuit: PlayerRecord["setMemberAutoQuit"] = [{ id: 1, des: "不设置" }];
  static setRaceAcceptLimit: PlayerRecord["setRaceAcceptLimit"] = [{ id: 1, des: "不设置" }];
  /**
   * Entries can be empty: two of the three items in the diamond list have no fields, and the other
   * four kinds have neither `title` nor `list`. Readers must allow for absent fields.
   */
  static resourcePops: PlayerRecord["resourcePops"] = {
    diamond: {
      title: "获得钻石",
      list: [
        {
          id: 1,
          icon: "",
          title: "热卖礼包",
          des: "",
          goto: "shop_diamond",
          discount: 5,
          needPrestige: 0,
          btnName: 0,
          type: 2,
          cnts: [1, 5],
        },
        {},
        {},
      ],
    },
    wood: {},
    petFood: {},
    petBoxKey: {},
    littlePet: {},
  };
  static failPops: PlayerRecord["failPops"] = [{ icon: "", goto: "", des: "" }];
  static videoBuffNum: PlayerRecord["videoBuffNum"] = {
    gold1: 70,
    gold2: 60,
    output: 2,
    serverTime: 50,
    visitor1: 50,
    visitor2: 20,
  };

  /**
   * The text has one "#" and `desParams` has one number, 50, so the two belong together and should
   * change together.
   */
  static systemUnlock: PlayerRecord["systemUnlock"] = {
    unlocked: [],
    running: [{ system: "jigsaw", des: "消耗#个骰子", desParams: [50], canUnlock: 0, current: 0, name: "ui_unlock2" }],
  };
  static mainSystemUnlock: PlayerRecord["mainSystemUnlock"] = { card: 1, goOut: 1, guild: 1, pet: 1 };
  static unlockIsland = 0;
  static guideStep = 0;
  static clientData: PlayerRecord["clientData"] = {};
  static clientData2: PlayerRecord["clientData2"] = {};

  static todaySign = false;
  static signDay = 0;
  static cumulativeSign = 0;
  static gotCumulativeSignRewards: PlayerRecord["gotCumulativeSignRewards"] = {};
  static dailyRemain: PlayerRecord["dailyRemain"] = {
    energyByVideo: 5,
    freeRedBag: 0,
    freeDiamond: 0,
    upgradeBuildByVideo: 10,
    goldByVideo: 4,
    woodByVideo: 4,
    directShare: 5,
    directShareBig1: 1,
    directShareBig2: 1,
    slingshotRefresh: 0,
  };
  static clientDaily: PlayerRecord["clientDaily"] = {
    shareAlert: 0,
    fbDayShow: 0,
    offlineViewShare: 0,
    WindfallShare: 0,
    FreeEnergyOrGoldShare: 0,
    ShopWheelShare: 0,
    VideoViewShare: 0,
    GetGoldViewShare: 0,
    MergeEnergyShare: 0,
  };
  static dayShareCnt = 0;
  static manageDay: PlayerRecord["manageDay"] = { cnt: 1, isFirst: 1 };
  static online: PlayerRecord["online"] = { finish: 0, remain: 666, levelCnt: 6, id: 1, rewards: { gold: 666 } };
  static wxSubscribe: PlayerRecord["wxSubscribe"] = {
    sign: 1,
    dailyEnergy: 1,
    dice: 1,
    guildGoldWashBegin: 1,
    mergeEnergy: 1,
  };
  /**
   * `end` minus `begin` is 1800, half of the 3600 in `conf`, and `now` equals `begin`, so the
   * default stands at the very start of that span.
   */
  static dayNight: PlayerRecord["dayNight"] = { begin: 1050, conf: 3600, end: 2850, now: 1050 };

  static activity: PlayerRecord["activity"] = {};
  static exploreActivity: PlayerRecord["exploreActivity"] = {
    petSmash: { sortId: 1, beginRemain: 0, endRemain: 449047, title: "xxx", dot: 1 },
  };
  static battlePassEndRemain = 0;
  static battlePassMonth = 0;
  static selection: PlayerRecord["selection"] = {
    status: 1,
    canBeginRemain: 0,
    hideRemain: 0,
    endRemain: 0,
    des: "ui_selection6",
  };
  /**
   * Null is a legal value here, while `selection` above starts as a filled object, so this one
   * needs a null check before its fields are read.
   */
  static selectionNew: PlayerRecord["selectionNew"] = null;
  static inviteNew: PlayerRecord["inviteNew"] = {
    popByLogin: 0,
    dot: 0,
    finish: 0,
    hasInvite: [],
    list: [{ id: 1, rewardsList: [{ type: "gold", val: 66296761 }], status: 3 }],
  };
  static guild: PlayerRecord["guild"] = {
    guildEnterDot: 0,
    guildTaskDot: 0,
    gid: 10004,
    name: "小镇1号",
    joinPrestigious: [0],
    recommendRemain: 2,
    recommendPro: 0.2,
  };
  static video: PlayerRecord["video"] = {
    buffTime: 0,
    coolTime: 0,
    group: 0,
    id: 0,
    nextRemain: 30,
    showTime: 0,
    type: "",
    videoEffect: "",
    videoName: "",
    videoNum: 0,
    weights: 0,
    rewardCnt: 0,
    preGold: 0,
  };
  static videoNew: PlayerRecord["videoNew"] = { gold: 2916848, wood: 75, remain: 0 };
  static videoEnergyVal = 0;
  static videoScore = 0;
  static ultimateServiceVideo = 0;
  static ultimateServiceLimit = 1;
  static goods: PlayerRecord["goods"] = { islandId: 1, list: [{ id: 0, cnt: 0, icon: 0 }] };
  static receiveRedBagList: PlayerRecord["receiveRedBagList"] = [{ cnt: 1, headImg: "", name: "", uid: 0 }];

  /** Shared with the features that they belong to. */
  static paid: PlayerRecord["paid"] = null;
  /**
   * Null until something assigns the block, as is `qipanInfo`. Code that can run before then has
   * to check both.
   */
  static island: IslandBlock | null = null;
  static qipanInfo: BoardBlock | null = null;
  /**
   * This key is part of `LoginBlocks` but is declared here as well, so the `Omit` in the type of
   * `LoginData` drops it there and the type given here is the one in force.
   */
  static friend: LoginBlocks["friend"] = { donateDot: 0, requestDot: 0 };
}

/** Fails to compile when a field of the record is missing here. */
CoreRecord satisfies PlayerRecord;

/** The core's fields as they are before any reply. */
export const recordDefaults: Record<string, unknown> = { ...CoreRecord };

/** The player record, with the blocks that features declare in `LoginBlocks` and give `defaults` for. */
export const LoginData = CoreRecord as typeof CoreRecord & Omit<LoginBlocks, keyof typeof CoreRecord>;
