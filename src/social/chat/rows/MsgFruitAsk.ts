/*
 * Turns a fruit request into the look that `GuildAskRow` draws: a state text once the request is
 * answered or when it is the player's own, otherwise a button that gives the fruit.
 */
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { fruitsHeld, giveFruit } from "#guild/asks/requests.ts";
import { ChatType } from "../wireKinds.ts";
import { type AskLook, GuildAskRow } from "./GuildAskRow.tsx";

/** A member's request for fruit. The server tells a helper who has too little. */
export class MsgFruitAsk extends GuildAskRow {
  protected look(isOwn: boolean): AskLook {
    const { type, id = 0, uid = 0, extraData: { fruitId = 1, cnt = 0 } = {} } = this.data;
    const { icon, name } = getRewardObj(`fruit${fruitId}`);
    const wanted = { icon, count: cnt, title: i18n.t("guild204") + name };
    // Tested before the owner, so an answered request looks the same to the asker and to the
    // others.
    if (type === ChatType.ChatGuildMsgFruitAsked) return { ...wanted, action: "guild205" };
    if (isOwn) return { ...wanted, action: "guild209" };
    const onClick = () => giveFruit(uid, id);
    return { ...wanted, held: fruitsHeld(fruitId), action: { text: "guild175", colour: "green", onClick } };
  }
}
