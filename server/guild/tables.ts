import { JoinRule } from "#guild/wireRules.ts";

/** Above 1, which the client uses for a guild whose id it does not know yet. */
export const firstGuildId = 10_001;

/** A leader who stays away for this many days is replaced. */
export const impeachDays = 14;

const { anyone, approval, closed } = JoinRule;

/**
 * The guilds that the world begins with. The townspeople who are left over apply to players' guilds. Names and lines in
 * this file use only characters that are the same in both scripts.
 */
export const townGuilds = [
  { name: "海豚之家", icon: 0, size: 12, verify: anyone, prestige: 0, exp: 9100 },
  { name: "星光港口", icon: 3, size: 14, verify: approval, prestige: 0, exp: 21_400 },
  { name: "椰林茶社", icon: 5, size: 12, verify: anyone, prestige: 100, exp: 12_700 },
  { name: "金沙海岸", icon: 7, size: 20, verify: approval, prestige: 1000, exp: 56_200 },
  { name: "向日葵之家", icon: 9, size: 10, verify: anyone, prestige: 0, exp: 4300 },
  { name: "白塔守望者", icon: 1, size: 10, verify: approval, prestige: 500, exp: 17_600 },
  { name: "花生商行", icon: 10, size: 9, verify: anyone, prestige: 2000, exp: 6800 },
  { name: "深海秘境", icon: 4, size: 9, verify: closed, prestige: 0, exp: 33_900 },
];

export const townNotice = "每天都要打卡，大家一起加油！";

/** What townspeople do in one tick, as chances. */
export const guildLife = {
  minutes: 10,
  atMost: 72,
  /** For each member. */
  signChance: 0.03,
  playChance: 0.1,
  playPoints: [5, 25],
  /** For each guild that has a player. */
  talkChance: 0.25,
  applyChance: 0.15,
  /** No more townspeople join while this many wait, or when only this many seats are left for players. */
  mostWaiting: 4,
  seatsKept: 2,
  /** Townspeople come from other guilds too, but leave this many behind in each. */
  leastMembers: 6,
  /** How many answer a recruitment post. */
  recruits: 2,
} as const;

export const guildTalk = [
  "大家早呀，今天打卡了吧？",
  "今天也要一起加油呀",
  "又有新的收入啦",
  "有人要碎片就喊我一下",
  "我的店又大了，哈哈！",
  "大家一起拿第一名",
  "我的水果就差一箱了",
];

export const recruitLines = [
  "招新啦！每天打卡，一起拿第一名",
  "新手老手都要，碎片互助，快加入吧",
  "有空位，找一些天天在的朋友",
];

export const welcomes = ["新朋友你好！", "你好呀，每天都要打卡哦", "太好了，一起玩吧！"];
