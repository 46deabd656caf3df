import { LoginData } from "#core/data/LoginData.ts";
import { addFeatures } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { LayerType } from "#core/view/layers.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { UIView } from "#core/view/UIView.tsx";
import { features } from "./features.ts";

addPrefabFiles(import.meta.glob<Record<string, unknown>>("../*/**/*.tsx"));
addFeatures(features);

/** Starts the game on a stage that is already being driven. */
export async function startGame(address: string, account: string) {
  ServerMsg.path = address;
  ServerMsg.pathWS = `${address.replace("http", "ws")}/ws`;
  await i18n.init("zh");
  HttpServer._ins.postReq(ServerMsg.user_login, { user_id: account, token: "", language: "zh" }, (record) => {
    Object.assign(LoginData, record);
    UIView._ins.showView(ViewType.ComAlert, LayerType.uiLayer, { data: { desc: `欢迎，${record.name}！` } });
  });
}
