/*
 * Carries out trips to the jigsaw, the slingshot and the card shop. Each trip first checks its
 * feature's lock and ends there when locked, without calling `done`. The slingshot trips put the
 * server's record into the proxy before they open the view, so that the view finds its data in
 * place.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ask } from "#core/net/ask.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { showHall, showPackShop } from "./cards/card.ts";
import { JigsawProxy } from "./jigsaw/JigsawProxy.ts";
import { SlingshotProxy } from "./slingshot/SlingshotProxy.ts";

function jigsaw({ done }: Trip) {
  if (isLocked(FeatureType.Jigsaw, i18n.t("tips4"))) return;
  // Not awaited, so `done` runs before the reply has come and the view has opened.
  JigsawProxy.showJigsawView();
  done?.();
}

const cloudFromRight = 2;

/** The way in from the activity panel, behind a cloud. */
export async function enterSlingshot() {
  // Asked before the cloud closes, so the wait for the server is not spent behind it.
  const record = await ask("/slingshot/show", {});
  await ViewManager._ins.behindCloud(() => {
    SlingshotProxy.takeRecord(record);
    return openView(ViewType.SlingshotView, undefined, { ignoreLoading: true }).opened;
  }, cloudFromRight);
}

/**
 * Builds a trip. With `wantsStone` the free view opens too, but only if the reply has `guide` set.
 */
const slingshot =
  (wantsStone: boolean) =>
  ({ done }: Trip) => {
    if (isLocked(FeatureType.Slingshot, i18n.t("tips5"))) return;
    HttpServer._ins.getReq(ServerMsg.slingshot_show, {}, (reply) => {
      SlingshotProxy.takeRecord(reply);
      openView(ViewType.SlingshotView);
      if (wantsStone && reply.guide) openView(ViewType.SlingshotFreeView);
    });
    done?.();
  };

async function cardShop({ done }: Trip) {
  if (isLocked(FeatureType.Hall, i18n.t("card46"))) return;
  // One after the other; `done` waits for both.
  await showHall();
  await showPackShop();
  done?.();
}

export const goto: Feature["goto"] = {
  jigsaw,
  slingshot: slingshot(false),
  slingshotStone: slingshot(true),
  cardShop,
};
