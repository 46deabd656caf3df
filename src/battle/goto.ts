/*
 * Holds the two trips of this feature, each behind its own check: when that fails, a toast says
 * so, nothing opens and `done` is not called. The hub's trip counts as done only when its view has
 * opened and the pointer is set, whereas the league's passes `opened` on to the league's entry and
 * calls `done` straight after.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { pointAt } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { enterLeague } from "./league/enter.ts";
import { takeHub } from "./road/model.ts";

/** Opens the exploration hub and points at its start button. */
function selectWayView({ done }: Trip) {
  const { pet: needed = 0 } = LoginData.mainSystemUnlock;
  if (LoginData.prestige < needed) return TipDefeat.show(i18n.t("tips23", { 1: needed, 2: i18n.t("ui_pets408") }));
  const view = ViewType.SelectWayView;
  // The reply is stored by `takeHub` before the view opens, so the view finds the hub's data in
  // place.
  HttpServer._ins.getReq(ServerMsg.activity_show, {}, (reply) => {
    takeHub(reply);
    const openCall = () => {
      pointAt(view, "eStartBtn", { parent: "eItemScrollView", x: 40, y: -10 });
      done?.();
    };
    openView(view, undefined, { openCall });
  });
}

function petFight({ done, opened }: Trip) {
  if (!LoginData.activity.petFight?.unlock) return TipDefeat.show(i18n.t("ui_pets352"));
  enterLeague(opened);
  done?.();
}

export const goto: Feature["goto"] = { selectWayView, petFight };
