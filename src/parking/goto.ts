import type { Feature, Trip } from "#core/feature.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { ParkingProxy } from "./model/ParkingProxy.ts";

const cloudFromRight = 2;

/** Loads the car park behind a cloud, which slides away on success and on failure. */
function parking({ done }: Trip) {
  if (isLocked(FeatureType.GrabParking, i18n.t("tips20"))) return;
  const uncover = () => ViewManager._ins.hideCloud();
  ViewManager._ins.showCloud(cloudFromRight, () =>
    HttpServer._ins.getReq(
      ServerMsg.park_show,
      { uid: LoginData.uid },
      (reply) => {
        ParkingProxy.mineData = reply;
        ParkingProxy.refreshCarBack(reply);
        const options = { ignoreLoading: true, openCall: uncover, failCall: uncover };
        UIView._ins.showView(ViewType.ParkingView, LayerType.uiLayer, options);
      },
      uncover,
    ),
  );
  done?.();
}

export const goto: Feature["goto"] = { Parking: parking };
