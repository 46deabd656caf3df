/*
 * Sends the requests that open boxes and spreads their results, and tells what a box costs and how
 * many keys are held for it. Both ways of opening pass the reply to `takeOpened`, which stores the
 * pets and announces the new amounts, and only then call `onOpened`, so a caller that redraws
 * itself sees the state after the opening.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { send } from "#core/flows/send.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { setPetDot, takePets } from "../model/PetsProxy.ts";
import { PetDot } from "../wire.ts";
import type { OpenReply, PetBoxConfig } from "./wire.ts";

/**
 * Any cost other than colour stones counts as keys, including types that have no icon of their own
 * below.
 */
export const isKeyBox = ({ costType }: PetBoxConfig) => costType !== "colorStone";

export const stoneIcon = "image/comIcon/comIcon_colorStone";

/**
 * `petBoxKey2` gives "image/comIcon/comIcon_petBoxKey2", while a type outside the three keys falls
 * back to the stone.
 */
export const costIcon = ({ costType }: PetBoxConfig) =>
  /^petBoxKey[123]$/.test(costType) ? `image/comIcon/comIcon_${costType}` : stoneIcon;

const keyPlaces: Record<string, number> = { petBoxKey1: 0, petBoxKey2: 1 };

/**
 * `petBoxKey3` is not in the table and gets place 2 by default. So does every other type, even
 * stones, which is why callers ask `isKeyBox` first when the box may cost stones. A place without
 * an entry counts as 0.
 */
export const keysHeld = ({ costType }: PetBoxConfig) => LoginData.petBoxKeys[keyPlaces[costType] ?? 2] ?? 0;

function takeOpened(reply: OpenReply) {
  const { enterDot, addColorStone, colorStone } = reply;
  takePets(reply);
  // Compared with undefined so that a dot that is switched off is stored too, and not just one
  // that is switched on.
  if (enterDot !== undefined) setPetDot(PetDot.box, enterDot);
  // Held back as a function, so that the counter changes when the last stone lands and not before.
  const callback = () => {
    if (colorStone !== undefined) EventCenter.dispatchEvent(EventConst.RefreshGreenGem, colorStone);
  };
  // Stones that were spent have no flight, but the counter must follow.
  if (addColorStone) EventCenter.dispatchEvent(EventConst.AniColorStone, { addColorStone, callback });
  else callback();
  EventCenter.dispatchEvent(EventConst.RefreshDiamond);
  EventCenter.dispatchEvent(EventConst.RefreshPetNumTip);
}

/** Opens one box and reveals its pet. */
export function openOne(params: { id: number; rewardType?: number; price?: number }, onOpened?: () => void) {
  claim(ServerMsg.pet_box_open, params, {
    holdPrestige: true,
    // The reply is stored before the caller hears of it, as the caller may redraw from the stored
    // data.
    onReply: (reply) => {
      takeOpened(reply);
      onOpened?.();
    },
  });
}

/** Opens several boxes, shows their pets together, and then those that had to leave. */
export async function openMany(id: number, openCnt: number, onOpened: () => void) {
  const reply = await send("/pet-box/open-v2", { id, openCnt });
  takeOpened(reply);
  SoundManager._ins.playEffect(SoundType.got_reward_card);
  // Called before the pets are shown, so the view beneath is already up to date when they are
  // dismissed.
  onOpened();
  if (reply.addColorStone) {
    // The stones fly from where the pets will show.
    coverTouches(UIView._ins.layerMap.uiLayer, 0.3);
    // Waits 300 milliseconds, as long as the touches are covered, to let the stones set off before
    // the pets appear.
    await clock.wait(300);
  }
  const pets = { type: "pet", list: reply.addPetList } as const;
  // Waits until the player has closed the view of new pets, so that those that had to leave are
  // shown after it and not over it.
  await openView(ViewType.ComReward, pets, { layer: LayerType.topLayer }).closed;
  if (reply.delPetList.length) openView(ViewType.PetsSellMoreView, { list: reply.delPetList, data: reply });
}
