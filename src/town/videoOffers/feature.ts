import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { tgaLog } from "#core/net/logs.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { refreshEntries, withEntryItem } from "#core/view/entries.ts";
import { UIView } from "#core/view/UIView.tsx";
import { islandData } from "../model/IslandProxy.ts";
import type { VideoGateItem } from "./VideoGateItem.tsx";

let isOffered = false;
/** The offer that the gate has shown last; it does not come back once its time is over. */
let shownOffer = "";
const presentOffer = () => JSON.stringify(LoginData.video);

function initVideoItem() {
  if (UIView._ins.isShow(ViewType.NewGuideNode)) return;
  shownOffer = presentOffer();
  const { islandBuilds, islandIdx } = islandData;
  const { type, id } = LoginData.video;
  // Hidden first, so that a gate that already shows restarts.
  isOffered = false;
  refreshEntries();
  if (!type || !(islandBuilds[0]?.finish || islandIdx > 1)) return;
  isOffered = true;
  withEntryItem<VideoGateItem>("videoItem", (gate) => gate.startVideoTime());
  tgaLog("videoEvent", { videoEvent_trigger: id });
}

/** An offer may have come during the absence. */
function showWaitingOffer() {
  const { type } = LoginData.video;
  const isNew = type && presentOffer() !== shownOffer;
  if (isNew && (type !== Const.video_passNight || !DataProxy.isDay())) initVideoItem();
}

export const videoOffers: Feature = {
  name: "videoOffers",
  entries: [{ name: "videoItem", place: "top", order: 30, item: "VideoGateItem", isShown: () => isOffered }],
  mainScreen: [
    {
      onOpen: showWaitingOffer,
      // The second one tells that the state was re-read.
      handlers: { [EventConst.RefreshVideoItem]: initVideoItem, [EventConst.initDayAndNight]: showWaitingOffer },
    },
  ],
  pushes: { "video:buff": { run: () => DataProxy.getVideo(), isWhole: true } },
  ignoreLoading: [ServerMsg.video_get],
  views: { [ViewType.VideoNewday]: { allowsBar: true } },
};
