import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isTW } from "#core/utils/channel.ts";
import { openView } from "#core/view/ways.ts";
import { enterSlingshot } from "./goto.ts";

const slingshotLeft = () => LoginData.activity.slingshot?.endRemain ?? 0;
const jigsawLeft = () => LoginData.jigsaws?.closeTime ?? 0;

function hallBtnClick() {
  HttpServer._ins.getReq(ServerMsg.card_show, {}, (reply) => {
    LoginData.cardDot = reply.cardDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    openView(ViewType.CardView, reply);
  });
}

export const entries: Feature["entries"] = [
  {
    name: "act_slingshot",
    place: "activities",
    order: 10,
    icon: "image/main/slingshot",
    text: "ui_activity1",
    dot: "slingshot",
    view: ViewType.SlingshotView,
    onTap: enterSlingshot,
    system: FeatureType.Slingshot,
    isShown: () => slingshotLeft() > 0,
    remain: slingshotLeft,
    isSilent: true,
  },
  {
    name: "act_jigsaw",
    place: "activities",
    order: 30,
    icon: "image/main/jigsaw",
    text: "ui_activity2",
    dot: "jigsaw",
    view: ViewType.JigsawView,
    goto: "jigsaw",
    system: FeatureType.Jigsaw,
    isShown: () => jigsawLeft() > 0,
    remain: jigsawLeft,
    isSilent: true,
  },
  {
    name: "m_hall",
    place: "menu",
    order: 80,
    icon: "image/main/main_icon_menu_merge",
    text: "ui_main1",
    dot: "card",
    view: ViewType.CardView,
    onTap: hallBtnClick,
    system: FeatureType.Hall,
    lock: { name: "lockHall", key: FeatureType.Hall, text: "ui_main1", isShown: () => !isTW() },
  },
];

export const dots: Feature["dots"] = {
  slingshot: () => Boolean(LoginData.loginDot[6]) && DataProxy.isUnlockFeature(FeatureType.Slingshot),
  jigsaw: () => Boolean(LoginData.loginDot[7]) && DataProxy.isUnlockFeature(FeatureType.Jigsaw),
  card: () => Boolean(LoginData.cardDot || LoginData.loginDot[3]),
};
