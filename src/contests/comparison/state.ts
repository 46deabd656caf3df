/*
 * Keeps the comparison race's client state, which lives in LoginData, and derives the race's phase
 * from the status number there. fetchRace asks the server, stores the reply through storeRace and
 * only then calls its caller back, so the status helpers already see the new record inside that
 * callback. rereadRace and openRace rely on this order.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Attempt } from "#core/net/Retry.ts";
import type { Params } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { openView } from "#core/view/openView.ts";
import type { ComparisonRacer, ComparisonShowReply, ComparisonState } from "./wire.ts";

export const RaceStatus = {
  needsPrestige: 3,
  open: 4,
  waiting: 5,
  started: 6,
  entered: 7,
  finished: 8,
  failed: 9,
} as const;

export const raceImages = "image/activity/comparison/image/";

/**
 * Without a record the status is 0, below every value in RaceStatus, so the race is then neither
 * running nor over.
 */
export const raceStatus = () => LoginData.selectionNew?.status ?? 0;
export const isRacing = () => raceStatus() === RaceStatus.started || raceStatus() === RaceStatus.entered;
export const isRaceOver = () => raceStatus() > RaceStatus.entered;

export const shortName = ({ name }: ComparisonRacer) => ReplaceCharEx(name, 10, "...");

export function storeRace({ selectionNew, selectionNewDot }: ComparisonState) {
  // Stored before the event goes out, because the gate's handler reads the status from LoginData.
  Object.assign(LoginData, { selectionNew, selectionNewDot });
  EventCenter.dispatchEvent(EventConst.InitComparisonGate);
}

type ShowParams = Params<"/selection-new/show">;

export function fetchRace(params: ShowParams, onReply?: (reply: ComparisonShowReply) => void, onFail?: () => void) {
  const success = (reply: ComparisonShowReply) => {
    storeRace(reply);
    onReply?.(reply);
  };
  HttpServer._ins.getReq(ServerMsg.selection_new_show, params, success, onFail);
}

/** Reads the race after a count-down has ended. It counts as failed while the server still has the old status. */
export function rereadRace(params: () => ShowParams, onChange: (reply: ComparisonShowReply) => void): Attempt {
  return (ended) => {
    // Read before the request, since fetchRace overwrites the record before onReply runs. If it
    // was 4, a reply with 4 ends the attempt as failed and one with 5 as changed.
    const before = raceStatus();
    const onReply = (reply: ComparisonShowReply) => {
      const hasChanged = raceStatus() !== before;
      ended(hasChanged);
      if (hasChanged) onChange(reply);
    };
    fetchRace(params(), onReply, () => ended(false));
  };
}

/** Opens the track, or the result if the race has ended meanwhile. */
export function openRace(reply: ComparisonShowReply, isShowStart = false) {
  // The flag is written into the reply itself, which then serves as the view's data.
  if (isRacing()) openView(ViewType.ComparisonView, Object.assign(reply, { isShowStart }));
  else if (raceStatus() === RaceStatus.finished || raceStatus() === RaceStatus.failed)
    openView(ViewType.ComparisonEndView, reply);
}
