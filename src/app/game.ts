import { DataProxy } from "#core/data/DataProxy.ts";
import { Global } from "#core/data/Global.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { addFeatures } from "#core/plugins.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { Utils } from "#core/utils/Utils.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { ViewManager } from "#core/view/ViewManager.ts";
import { escapeMarkup } from "#engine";
import { features } from "./features.ts";

addPrefabFiles(import.meta.glob<Record<string, unknown>>(["../*/**/*.tsx", "!../**/*.test.tsx", "!./gallery/**"]));
addFeatures(features);

/** Starts the game on a stage that is already being driven. */
export async function startGame(address: string, account: string) {
  ServerMsg.path = address;
  ServerMsg.pathWS = `${address.replace("http", "ws")}/ws`;
  await i18n.init(Utils.getLanguage());
  const { language } = Global;
  HttpServer._ins.postReq(ServerMsg.user_login, { user_id: account, token: "", language }, (record) => {
    DataProxy.dealLoginData(record);
    const desc = `欢迎，${escapeMarkup(record.name)}！`;
    ViewManager._ins.showAlert({ desc, confirmBtnLabel: i18n.t("ui_main9") });
  });
}
