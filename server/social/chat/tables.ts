/** How much is kept. */
export const history = { world: 50, guild: 100, conversation: 100, conversations: 50, reports: 200 };

export const hornsPerMessage = 1;

/** Townspeople write to the world every `minutes`, and look for messages to answer every `answerMinutes`. */
export const chatter = { minutes: 4, atMost: 8, answerMinutes: 1, answerChance: 0.7 };

/** What townspeople write. Messages are not translated, so these use only characters that both scripts share. */
export const smallTalk = [
  "大家好呀|emoji0|",
  "今天的骰子太棒了，又是六！|emoji4|",
  "是哪位把我的店打了|emoji9|",
  "我的新店很漂亮，大家快去看看|emoji7|",
  "木材又用完了，有好方法可以教教我？|emoji6|",
  "找好友，天天在，每日互送|emoji14|",
  "我家狗狗真的好乖|emoji2||emoji2|",
  "存了好多天，一下子花光了，明天再努力|emoji1|",
  "就差一片了|emoji8|",
  "先去忙了，等下再玩|emoji11|",
];

export const answers = [
  "你好呀|emoji0|",
  "我也是|emoji12|",
  "哈哈哈|emoji1|",
  "有空到我家玩吧|emoji15|",
  "一起加油！|emoji13|",
  "我正在店中忙呢|emoji3|",
];

/** To a question, which they cannot understand. */
export const unsureAnswers = ["不太清楚呢|emoji6|", "我想一想|emoji3|", "可能吧|emoji0|"];

export const greetings = ["你好，你的店真漂亮|emoji2|", "你好呀，有空一起玩吧|emoji15|"];
