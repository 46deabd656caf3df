const draft = (title: string, ...clauses: string[]) =>
  [`《海岛小镇》${title}（试玩版）`, ...clauses, "本条款只用于试玩。"].join("\n");

/** They stand in for the publisher's terms, by their paths, in builds that are told of no others. */
export const agreements = new Map([
  [
    "/qq/user.txt",
    draft("用户协议", "一、本服务器仅用于开发和试玩，游戏进度可能随时被清空。", "二、游戏中的购买不会产生任何费用。"),
  ],
  [
    "/qq/privacy.txt",
    draft("隐私政策", "一、本服务器保存账号的ID、昵称和游戏进度。", "二、请不要在游戏中输入真实的个人信息。"),
  ],
]);
