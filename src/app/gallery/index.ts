import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { getOption } from "#core/utils/start.ts";
import { instantiate, stage } from "#engine";
import { watchStage } from "#platform/start/watchStage.ts";
// Registers the views and the features.
import "../game.ts";
import { Gallery } from "./Gallery.tsx";

/** Opens the gallery in place of the game, for the same player. */
export async function openGallery(address: string, account: string) {
  watchStage();
  ServerMsg.path = address;
  await i18n.init(getOption("language") || "zh");
  const { language } = Global;
  HttpServer._ins.postReq(ServerMsg.user_login, { user_id: account, token: "", language }, (record) => {
    DataProxy.dealLoginData(record);
    stage.root.add(instantiate(Gallery).node);
  });
}
