/*
 * Sends the requests that ask the guild for help with a box and thank the helper, and takes over
 * the records that come back. Each reply goes through `takeBoxes` before anything else happens.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { QipanInfoData } from "../model/DiceProxy.ts";
import type { FruitOrderRecord } from "./wire.ts";

/**
 * The record is replaced before the event goes out, because listeners read the boxes from
 * QipanInfoData and get none with the event.
 */
export function takeBoxes({ fruit }: { fruit: FruitOrderRecord }) {
  QipanInfoData.fruit = fruit;
  EventCenter.dispatchEvent(EventConst.RefreshFruitOrderBoxs);
}

export function askGuild(id: number) {
  const ask = (onReply: typeof takeBoxes) => submit(ServerMsg.fruit_ask_to_guild, { id }, { onReply });
  // Without a guild the request goes out at once and a toast follows. With one, `func` is handed
  // to the confirm view, and nothing is sent until it is called.
  if (!LoginData.guild?.gid) {
    return ask((reply) => {
      takeBoxes(reply);
      Toast.show(i18n.t("guild282"));
    });
  }
  // The request masks block touches from the question to the chat, and lift themselves on a failure.
  const func = () =>
    ask((reply) => {
      takeBoxes(reply);
      UIView._ins.destroyView(ViewType.FruitOrderView);
      DataProxy.gotoAimNew("guildChat");
    });
  openView(ViewType.CommonConfirmView, { desc: i18n.t("fruit22"), func });
}

export function thankHelper(id: number) {
  const onReply: typeof takeBoxes = (reply) => {
    takeBoxes(reply);
    EventCenter.dispatchEvent(EventConst.RefreshAirportNode, true);
  };
  submit(ServerMsg.fruit_thanks, { id }, { onReply });
}
