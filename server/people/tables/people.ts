/** Names of the townspeople. All characters in this file are the same in both scripts. */
export const names = [
  ["小雨", "阿月", "天天", "木木", "可可", "安安", "小米粒", "大山", "小星星", "阿白"],
  ["林小鹿", "夏天", "青青", "果果", "小番茄", "布丁", "奶茶三分甜", "海棠", "阿福", "南瓜"],
  ["小海星", "七七", "元宵", "早安", "月牙", "山竹", "桃子", "芒果", "石榴", "小木匠"],
  ["水手阿力", "半糖", "小河", "江南", "沐沐", "星河", "春水", "冬至", "向日葵", "芝麻"],
  ["木棉", "小松鼠", "柚子", "朵朵", "小浣熊", "土豆", "阿杰", "小明", "心心", "包子"],
  ["思思", "大白", "糯米", "草莓", "豆豆", "小雪", "冰糖", "如意", "晴晴", "小虎"],
  ["小茉莉", "阿南", "悠悠", "田田", "米糕", "小竹子", "西瓜", "阿森", "小丸子", "清泉"],
  ["白露", "小禾", "花生", "甜筒", "阿海", "秋水", "小糖果", "毛豆", "山茶", "乖乖"],
  ["晚霞", "小蘑菇", "阿吉", "泡泡", "年糕", "小辣椒", "北北", "雨滴", "青梅", "大川"],
  ["小橘子", "阿牛", "海螺", "杏仁", "多多", "小燕子", "玉米", "松果", "丁香", "老唐"],
  ["珊瑚", "小海豚", "阿文", "桂花", "苗苗", "小狐狸", "汽水", "竹笛", "初一", "蜜瓜"],
  ["浪花", "小刺梨", "阿星", "芋泥", "叮叮", "小金豆", "百合", "木瓜", "立夏", "船夫老周"],
].flat();

/** What new players are called, and the names proposed to them. No townsperson has one of these. */
export const newcomerNames = [
  "春天的",
  "夏天的",
  "秋天的",
  "冬天的",
  "海上的",
  "山上的",
  "月下的",
  "雨中的",
  "北方的",
  "南方的",
].flatMap((where) =>
  ["小鹿", "松鼠", "浣熊", "海豚", "狐狸", "燕子", "白虎", "水牛", "木匠", "水手", "船夫", "小熊"].map(
    (who) => where + who,
  ),
);

/** The heads of those whose names tell who they are. */
const ofNames: Record<string, number> = {
  船夫老周: 8,
  水手阿力: 10,
  小木匠: 4,
  老唐: 11,
  小明: 2,
  阿杰: 2,
  小茉莉: 9,
  小雪: 12,
  思思: 3,
  朵朵: 1,
};

/** `women` are the heads that show a woman or a girl. */
export const looks = { heads: 12, women: [1, 3, 5, 7, 9, 12], vipShare: 0.2, ofNames };

/**
 * How the townspeople get on, in progress from 0 to 1. Each begins at their `start` and slows down on the way to
 * `start + gain`, so a player who keeps playing overtakes them all.
 */
export const growth = {
  start: [0.016, 0.75],
  gain: [0.01, 0.2],
  /** After how many days half of the gain is made. */
  halfwayDays: [6, 45],
  /** The higher, the more of them are at the low end, where new players look for their equals. */
  crowding: 2.2,
} as const;

/** Townspeople are dealt out to these zones in turn. */
export const zones = { ofPlayers: 1, ofTownspeople: [1, 1, 2] };
