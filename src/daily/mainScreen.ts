import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { greetWith } from "#core/view/greetings.ts";
import { hasPrefab } from "#core/view/prefabs.ts";

export const entries: Feature["entries"] = [
  {
    name: "main_btn_daily",
    place: "right",
    order: 10,
    icon: "image/main/daily",
    text: "ui_entry_daily",
    dot: "daily",
    view: ViewType.DailyWelfareView,
  },
];

export const dots: Feature["dots"] = {
  daily: () => Boolean(LoginData.dailyTaskDot || LoginData.loginDot[4]),
  popularize: () => Boolean(LoginData.activity.popularize?.dot),
  redFlower: () => Boolean(LoginData.activity.redFlower?.dot),
};

/** Now and then the server reminds the player of what friends would bring. */
function showInvitations(next: () => void): boolean {
  const { inviteNew } = LoginData;
  if (!inviteNew.popByLogin || !hasPrefab(ViewType.InviteView)) return false;
  const show = (reply: { inviteNew: object }) => {
    Object.assign(inviteNew, reply.inviteNew);
    greetWith(ViewType.InviteView, next);
  };
  HttpServer._ins.getReq(ServerMsg.invite_show_new, {}, show, next);
  return true;
}

export const greetings: Feature["greetings"] = [{ order: 30, show: showInvitations }];
