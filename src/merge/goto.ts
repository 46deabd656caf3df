import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { ViewData } from "#core/tables/declared.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { pointAt, pointAtPlace } from "#core/view/hands.ts";
import { UIView } from "#core/view/UIView.tsx";
import { openView } from "#core/view/ways.ts";
import { type Component, clock, host, type Vec2 } from "#engine";

/** Where the moves are stored that the server has not heard of. */
const unsentMoves = "mergeActionList";
/** Where a finger stands beside a button. */
const beside = { parent: "eItemScrollView", x: 40, y: -10 };

function takeDot({ mergeDot }: Pick<typeof LoginData, "mergeDot">) {
  LoginData.mergeDot = mergeDot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

function merge({ done }: Trip) {
  UIView._ins.closeAllView();
  const moves = host.storage.getItem(unsentMoves);
  host.storage.removeItem(unsentMoves);
  const show = (reply: ViewData<typeof ViewType.MergeView>) => {
    takeDot(reply);
    openView(ViewType.MergeView, reply, done);
  };
  const keepMoves = () => {
    if (moves) host.storage.setItem(unsentMoves, moves);
  };
  HttpServer._ins.getReq(ServerMsg.merge_show, { cool: 1, actionList: moves ?? "null" }, show, keepMoves);
}

/** Energy for the merge game is sold only. */
function mergeEnergy({ done }: Trip) {
  if (!LoginData.paid?.switch) return done?.();
  const view = ViewType.MergeEnergy;
  HttpServer._ins.getReq(ServerMsg.merge_show_energy, {}, (reply) => {
    takeDot(reply);
    openView(view, reply, () => {
      pointAt(view, "ePayBtn", { ...beside, parent: "View" });
      done?.();
    });
  });
}

/** What others ask of the open list of gifts, which knows them by their `boxUUID`. */
interface GiftList extends Component {
  setItemPositon(gift: number): void;
  getItemBtnPos(gift: number): Vec2 | null;
}

function mergeWelfare({ parts: [, hand], done, id = 0 }: Trip) {
  if (!LoginData.paid?.switch) return;
  const view = ViewType.MergeWelfareView;
  const showGift = () => {
    const list = UIView._ins.getViewComponent<GiftList>(view);
    list?.setItemPositon(id);
    clock.after(600, () => {
      const place = UIView._ins.isShow(view) && list?.getItemBtnPos(id);
      if (place) pointAtPlace(view, place, beside);
      done?.();
    });
  };
  HttpServer._ins.getReq(ServerMsg.merge_show_gift, {}, (reply) =>
    openView(view, reply, hand === "hand" ? showGift : done),
  );
}

export const goto: Feature["goto"] = { merge, mergeEnergy, "mergeWelfare*": mergeWelfare };
