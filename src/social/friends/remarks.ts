import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";

/** A player's name, behind the remark that they were given. */
export function nameWithRemark({ uid, name }: { uid: number; name: string }) {
  const remark = LoginData.friendRemarks[uid];
  return remark ? `${remark}（${name}）` : name;
}

export const guildLine = (guildName: string) => i18n.t("ui_set13") + (guildName || i18n.t("ui_set14"));
