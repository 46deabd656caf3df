/*
 * Handlers that take the player to a merge view, exported under the names by which a trip finds
 * them. The board and welfare handlers ask the server first and open their view in the callback.
 * They pass the trip's `done` on as `openCall`, directly or through a step that ends by calling
 * it.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { pointAt, pointAtPlace } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { MergeProxy } from "./model/MergeProxy.ts";
import { readBoard } from "./model/moveQueue.ts";
import type { MergeWelfareView } from "./supplies/MergeWelfareView.tsx";

/** Where a finger stands beside a button. */
const beside = { parent: "eItemScrollView", x: 40, y: -10 };

function merge({ done }: Trip) {
  UIView._ins.closeAllView();
  // A board that could not be read is not opened, since the view would show an outdated game.
  readBoard((isRead) => isRead && openView(ViewType.MergeView, undefined, { openCall: done }), { cool: 1 });
}

function mergeEnergy({ done }: Trip) {
  MergeProxy.OpenMergeEnergy(() => {
    pointAt(ViewType.MergeEnergy, "ePayBtn", { ...beside, parent: "View" });
    done?.();
  });
}

function mergeWelfare({ parts: [, hand], done, id = 0 }: Trip) {
  if (!LoginData.paid?.switch) return;
  const view = ViewType.MergeWelfareView;
  const showGift = () => {
    const list = UIView._ins.getViewComponent<MergeWelfareView>(view);
    list?.setItemPositon(id);
    clock.after(600, () => {
      // The player may have closed the view within these 600 ms, or the item may have no button.
      // The finger is then left out, but `done` still runs.
      const place = UIView._ins.isShow(view) && list?.getItemBtnPos(id);
      if (place) pointAtPlace(view, place, beside);
      done?.();
    });
  };
  HttpServer._ins.getReq(ServerMsg.merge_show_gift, {}, (reply) =>
    openView(view, reply, { openCall: hand === "hand" ? showGift : done }),
  );
}

export const goto: Feature["goto"] = { merge, mergeEnergy, "mergeWelfare*": mergeWelfare };
