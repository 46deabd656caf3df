/** Values that the server sends for older clients. They are kept as they come; this client never reads them. */
export class Carried {
  /**
   * A read through the subclass falls back to the value here by way of the prototype chain. A
   * write through the subclass creates a property on the subclass and leaves this one unchanged.
   */
  static openId = "test";
  static useTitle = "";
  static level = 1;
  static openLvl = false;
  static share = true;
  static newUser = true;
  static isAdmin = 0;
  static checkIdCard = 0;
  /**
   * Typed `unknown`, so code that starts to use it must first narrow it to a real type.
   */
  static owner: unknown = null;
  static LoginAt = 0;
  static totalPetScoreDot = 0;
  static highGold = 36;
  static coin = 1;
  static star = 1;
  static cashBox = 0;
  static shareScore = 300;
  static buildStorageGold = 0;
  /**
   * The annotation keeps the items `unknown`; a bare empty list would be inferred as `any[]` and
   * leave its items unchecked.
   */
  static speedVals: unknown[] = [];
  static shopDot = 0;
  /**
   * Keyed by id: 101 is also the id of the default row in `littlePetConfigList`. The seven numbers
   * are told apart by position alone, so their order matters.
   */
  static littlePets: Record<number, number[]> = { 101: [5, 120, 100, 1, 1, 0.1, 0.2] };
  static goldPetConfig = {};
  static videoConfig = [
    {
      buffTime: 60,
      coldDown: 120,
      group: 2,
      id: 1,
      type: "serverTime",
      videoEffect: "当前岛屿所有店铺服务时间减少#%",
      videoName: "购物时间减半",
      videoNum: 50,
    },
  ];
  /**
   * The text spells out the 5 that `addValue` also holds, so changing one does not update the
   * other.
   */
  static collectionsConfs = [
    { addValue: 5, effect: "棋盘上金币奖励增加5点", id: 1, maxLevel: 20, name: "招财猫", type: "gold", unlock: 1 },
  ];
  static slotsConfig = [{ id: 1, name: "金币", rewardNum: 200, rewardType: "gold" }];
  static dailyTaskConfig = [
    { des: "完成#个日常任务", id: 1, num: 8, rewards: { diamond: 100 }, show: 1, taskId: 1, type: "固定" },
  ];
  static managePersonConfig = [
    { id: 1, per: "保安", englishName: "security", unlockPrestige: 10, description: "有#%的机率防止被人捣乱" },
  ];
  static personConfigs: unknown[] = [];
  static buildsConfigs: unknown[] = [];
  static gotAllBuildCool = 0;
  static dailyEvent = {};
  static gotFloatReward = false;
  static friendFeedLimit = 3;
  static statCnt = { invite: 0, sell: 0, redPacket: 0 };
  static battlePassBeginRemain = 0;
  static hasNewGoal = 0;
  static videoGoldVal = 0;
  static hornNeedDiamond = 0;
  static hornShopId = 0;
  static marquee: unknown[] = [];
  static notice = "摇塞子，赚零花钱";
  static matrix: unknown[] = [];
  static collection = {};
  static targets = [{ headImg: "", lvl: 3, name: "机器人4", status: 1, uid: 0 }];
  static traps = [{ idx: 1, gold: -10, uid: 3, name: "", headImg: "" }];
  static visitors = [{ uid: 6, step: 9, name: "", headImg: "" }];
  static slotsStatus = "";
}
