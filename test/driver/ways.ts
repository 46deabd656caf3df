import { AttackNoticeBanner } from "#board/raids/notices/AttackNoticeBanner.tsx";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, stage } from "#engine";
import type { Visit } from "../../server/core/visit.ts";
import type { Player } from "./Player.ts";

/**
 * How a veteran gets from the town to a view, in one of its states. The steps run in the order in which they stand here.
 * `prepare` and `happens` run on the server, and only they may use what is imported from there; the others run in the
 * client, which may be a browser.
 */
export interface Way {
  /** Tells several ways to one view apart: "empty", "second tab". */
  state?: string;
  /** Changes the veteran or the world before the client reads them. */
  prepare?: (visit: Visit) => void;
  /** A navigation code. */
  goto?: string;
  /** Happens while the client is connected, so its pushes arrive. */
  happens?: (visit: Visit) => void;
  /** Paths of nodes to tap. */
  taps?: string[];
  /** Whatever else it takes. */
  open?: (game: Player) => unknown;
  /** Seconds from the opening to the picture, 1.5 if left out. */
  wait?: number;
}

export type ViewName = keyof typeof ViewType;

/** The `views` that a `views.ts` exports. A view that no way can show has a text instead, which says why. */
export type Views = { [Name in ViewName]?: Way | Way[] | string };

export interface ListedWay extends Way {
  view: ViewName;
  title: string;
}

export function listWays(views: Views): ListedWay[] {
  return (Object.keys(views) as ViewName[]).flatMap((view) => {
    const ways = views[view] ?? [];
    if (typeof ways === "string") return [];
    return [ways].flat().map((way) => ({ ...way, view, title: way.state ? `${view} (${way.state})` : view }));
  });
}

/** The server's side of a way. */
export interface Backstage {
  /** Replaces the server by one with a fresh, prepared veteran, and returns its address. */
  prepare(): Promise<string>;
  isConnected(): Promise<boolean>;
  happen(): Promise<void>;
}

/** Follows a way. Each starts on a server of its own, so that none depends on what another has spent. */
export async function follow(game: Player, way: ListedWay, server: Backstage) {
  await game.settle();
  const address = await server.prepare();
  ServerMsg.path = address;
  ServerMsg.pathWS = `${address.replace("http", "ws")}/ws`;
  // Notices stay until they are tapped, and the new server knows nothing of the last one's raids.
  for (const banner of stage.root.findComponents(AttackNoticeBanner)) banner.clear();
  // A way begins on the veteran's island, wherever the last one has led.
  LoginData.island!.islandIdx = 0;
  // As at midnight, the client reads everything again and greets nobody.
  DataProxy.rereadState();
  // It does so once more when the push channel is back, which would draw lists anew under the finger.
  await reconnect(game, server);
  await game.play(0.2);
  await walk(game, way, server);
}

/** Waits in the long frames of a slow device, since nobody looks. */
async function reconnect(game: Player, server: Backstage) {
  await game.settle();
  for (let tries = 0; tries < 300 && !(await server.isConnected()); tries++) {
    clock.step(100);
    await game.settle();
  }
}

/** Goes from the town to a view. */
export async function walk(game: Player, way: ListedWay, server: Backstage) {
  if (way.goto) await game.goto(way.goto);
  if (way.happens) {
    await reconnect(game, server);
    await server.happen();
    await game.play(0.5);
  }
  for (const path of way.taps ?? []) await game.tap(path);
  await way.open?.(game);
  await game.until(() => UIView._ins.getView(ViewType[way.view])?.active, 10, way.view);
  await game.play(way.wait ?? 1.5);
}

/** Closes a view and all that was opened on the way to it, and goes back to the town. */
export async function leave(game: Player, view: ViewName) {
  const ui = UIView._ins;
  if (!["MainButton", "MenuTop", "UserID", "NewDiceView"].includes(view)) ui.destroyView(ViewType[view]);
  // A view may open the next one as it closes.
  for (let round = 0; round < 10; round++) {
    ui.destroyAllView();
    // The reward pop-up is permanent, and may have come while the view was open.
    ui.destroyView(ViewType.ComReward);
    if (isOnBoard()) ViewManager._ins.viewToTown();
    await game.play(0.6);
    if (ui.isHideAllView()) return;
  }
}
