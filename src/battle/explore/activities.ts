/*
 * Ties each key of the hub's entries to a background and a way in, and tells the order of the rows
 * and which are locked. The view builds its rows from the sorted entries, and a row then looks up
 * its activity by key. All of them work on the entry objects in the login data, so a change made
 * there is seen without copying.
 */
import type { ExploreEntry } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { ask } from "#core/net/ask.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { JigsawProxy } from "#games/jigsaw/JigsawProxy.ts";
import { enterSlingshot } from "#games/slingshot/enter.ts";
import { ExploreActivityType } from "#pets/PetNewM.ts";
import { enterLeague, isLeagueLocked } from "../league/enter.ts";
import type { ActivityKey } from "./wire.ts";

/**
 * The reply holds the entries under their keys; the key is written into each entry when they are
 * sorted.
 */
export type HubEntry = ExploreEntry & { key: string };

interface Activity {
  /** The row's background. */
  picture: string;
  enter: () => void;
}

/**
 * The wall's reply also tells whether its dot is still due, so the row is updated without fetching
 * the hub again.
 */
async function enterPhotoWall() {
  const reply = await ask("/pet/collect/show", {});
  openView(ViewType.PetsActivityPhotoView, reply);
  // Looked up only after the reply, since the hub's entries may have been replaced or the row may
  // have gone while waiting.
  const entry = LoginData.exploreActivity.petPhoto;
  if (entry) entry.dot = reply.petcollectDot;
  EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
}

async function enterBoard() {
  const board = openView(ViewType.NewDiceView, undefined, { ignoreLoading: true });
  // Ends here if the board did not open; otherwise the rest would wait for the closing of a view
  // that never showed.
  if (!(await board.opened)) return;
  EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
  await board.closed;
  // No tap may reach the hub before the jigsaw guide, which the board continues on the next frame.
  coverTouches(UIView._ins.layerMap.uiLayer, 0);
}

/**
 * The check at the end demands an entry for every known key. The wider type lets a row look up any
 * string and get undefined for a key that is unknown here.
 */
export const activities: Partial<Record<string, Activity>> = {
  petSmash: { picture: "act_petIcon", enter: enterLeague },
  petPeak: { picture: "act_petChallengeIcon", enter: () => services.enterPetPeak?.() },
  petPhoto: { picture: "act_picture", enter: enterPhotoWall },
  dice: { picture: "act_dice", enter: enterBoard },
  bestMayor: { picture: "act_bestMayor", enter: () => services.showBestMayorView?.() },
  jigsaw: { picture: "act_jigsawIcon", enter: () => JigsawProxy.showJigsawView() },
  slingshot: { picture: "act_slingShot", enter: enterSlingshot },
  grabParking: { picture: "act_park", enter: () => DataProxy.gotoAimNew("Parking") },
  redFlower: { picture: "act_task", enter: () => openWithReply(ServerMsg.red_flower_show, ViewType.ComTaskView) },
} satisfies Record<ActivityKey, Activity>;

/** The entries themselves, not copies: their count-downs run from their arrival. */
export const sortedEntries = (): HubEntry[] =>
  Object.entries(LoginData.exploreActivity)
    .map(([key, entry]) => Object.assign(entry, { key }))
    .sort((one, other) => one.sortId - other.sortId);

/**
 * The league's lock is worked out on the device and ignores the entry's own. For the others a
 * missing lock counts as 0, which is open.
 */
export const isEntryLocked = ({ key, lock = 0 }: HubEntry) =>
  key === ExploreActivityType.petSmash ? isLeagueLocked() : lock > 0;
