/** How much is kept. */
export const history = { world: 50, guild: 100, conversation: 100, conversations: 50, reports: 200 };

export const hornsPerMessage = 1;

/** Townspeople write to the world every `minutes`, and look for messages to answer every `answerMinutes`. */
export const chatter = { minutes: 4, atMost: 8, answerMinutes: 0.1, worldAnswerChance: 0.7 };

/** What townspeople write. Like players' messages, it is not translated. */
export const smallTalk = [
  "大家好呀|emoji0|",
  "今天手气不错，连着掷出两个六！|emoji4|",
  "谁又来我的岛上捣乱了|emoji9|",
  "新店开张，欢迎来玩|emoji7|",
  "木材总是不够用，有什么好办法吗？|emoji6|",
  "每天互送体力，来加个好友吧|emoji14|",
  "我家狗狗太可爱了|emoji2||emoji2|",
  "终于解锁下一座岛了！攒了好几天的金币，一下子全花光了|emoji1|",
  "拼图就差最后一块|emoji8|",
  "先去睡了，明天再来收金币|emoji11|",
];

export const answers = [
  "你好呀|emoji0|",
  "说得对|emoji12|",
  "哈哈哈|emoji1|",
  "有空来我的岛上逛逛吧|emoji15|",
  "一起加油！|emoji13|",
  "我正忙着升级店铺呢|emoji3|",
];

export const greetings = ["镇长你好，你的小岛真漂亮|emoji2|", "嗨，以后常联系呀|emoji15|"];
