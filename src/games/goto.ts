import { LoginData } from "#core/data/LoginData.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { ViewManager } from "#core/view/ViewManager.ts";
import { isLocked, openView } from "#core/view/ways.ts";
import { showHall, showPackShop } from "./cards/card.ts";
import { JigsawProxy } from "./jigsaw/JigsawProxy.ts";

/** The slingshot's dot stands in two entries of `loginDot`: older dots still read the second. */
const slingshotDots = [6, 8];

function jigsaw({ done }: Trip) {
  if (isLocked(FeatureType.Jigsaw, i18n.t("tips4"))) return;
  JigsawProxy.showJigsawView();
  done?.();
}

function takeSlingshotDot(dot: Flag) {
  for (const entry of slingshotDots) LoginData.loginDot[entry] = dot;
  const row = LoginData.exploreActivity.slingshot;
  if (row) row.dot = dot;
  EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

const cloudFromRight = 2;

/** The way in from the activity panel, behind a cloud. */
export function enterSlingshot() {
  const uncover = () => ViewManager._ins.hideCloud();
  HttpServer._ins.getReq(ServerMsg.slingshot_show, {}, (data) =>
    ViewManager._ins.showCloud(cloudFromRight, () => {
      takeSlingshotDot(data.dot);
      const options = { data, ignoreLoading: true, openCall: uncover, failCall: uncover };
      UIView._ins.showView(ViewType.SlingshotView, LayerType.uiLayer, options);
    }),
  );
}

const slingshot =
  (wantsStone: boolean) =>
  ({ done }: Trip) => {
    if (isLocked(FeatureType.Slingshot, i18n.t("tips5"))) return;
    HttpServer._ins.getReq(ServerMsg.slingshot_show, {}, (reply) => {
      openView(ViewType.SlingshotView, reply);
      takeSlingshotDot(reply.dot);
      if (wantsStone && reply.guide) openView(ViewType.SlingshotFreeView);
    });
    done?.();
  };

function cardShop({ done }: Trip) {
  if (isLocked(FeatureType.Hall, i18n.t("card46"))) return;
  showHall(() => {
    showPackShop();
    done?.();
  });
}

export const goto: Feature["goto"] = {
  jigsaw,
  slingshot: slingshot(false),
  slingshotStone: slingshot(true),
  cardShop,
};
