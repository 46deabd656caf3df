import { ResourceManager } from "#core/assets/ResourceManager.ts";
import { DataProxy } from "#core/data/DataProxy.ts";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { addFeatures } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { Utils } from "#core/utils/Utils.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { instantiate, stage } from "#engine";
import { connect } from "#platform/connect.ts";
import { IslandScene } from "../town/scene/IslandScene.tsx";
import { features } from "./features.ts";

addPrefabFiles(import.meta.glob<Record<string, unknown>>(["../*/**/*.tsx", "!../**/*.test.tsx", "!./gallery/**"]));
addFeatures(features);

/** Starts the game on a stage that is already being driven. */
export async function startGame(address: string, account: string) {
  ServerMsg.path = address;
  ServerMsg.pathWS = `${address.replace("http", "ws")}/ws`;
  await connect();
  await i18n.init(Utils.getLanguage());
  if (Utils.isMiniGame()) {
    const { WXLoading } = await import("#platform/miniGame/WXLoading.tsx");
    const loading = Object.assign(instantiate(WXLoading), { preloadIsland: enter });
    stage.root.add(loading.node);
    return;
  }
  const { language } = Global;
  HttpServer._ins.postReq(ServerMsg.user_login, { user_id: account, token: "", language }, (record) => {
    DataProxy.dealLoginData(record);
    enter();
  });
}

function enter() {
  const { setting } = LoginData;
  SoundManager._ins.refreshMusicConfig(setting.beijing, setting.sound);
  ResourceManager.start();
  stage.root.add(instantiate(IslandScene).node);
}
