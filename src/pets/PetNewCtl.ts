import dayjs from "dayjs";
import { copy } from "#core/data/refreshes.ts";
import type { PlayerRecord } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { openWithReply } from "#core/view/openView.ts";
import { clock, type Label, type Sprite } from "#engine";
import { getPetNatureKey, type RosterEntry } from "./model/PetsProxy.ts";
import { PetNatureOutLineColor } from "./PetNewM.ts";

/** What the pet home shares with the other pet screens. */
export const PetNewCtl = {
  /** The roster list that the home showed last; the details step through it. */
  mPetData: [] as RosterEntry[],

  openRecycle: () => openWithReply(ServerMsg.pet_show_trash_can, ViewType.PetRecycleView),

  setExploreActivityData(reply: Partial<Pick<PlayerRecord, "exploreActivity">>) {
    if (copy(reply, "exploreActivity")) EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
  },

  /** True until the exploration road has been opened today, as long as a stage is left. */
  selectRedShow(): boolean {
    if (!LoginData.selectRoad?.enemyTeam) return false;
    const openedAt = Number(FileCtl.getUserValue("selectWayBtn"));
    return !openedAt || !dayjs(openedAt).isSame(clock.now, "day");
  },

  /** Draws a nature as every pet cell shows it. */
  setNewNature(icon: Sprite | null | undefined, label: Label | null | undefined, nature: number) {
    if (icon) icon.src = `image/comPet/quality/natureNew${nature}`;
    const outline = PetNatureOutLineColor[nature];
    if (!label || outline === undefined) return;
    label.text = getPetNatureKey(nature);
    label.outlineColor = outline;
    // On light ground names have no outline.
    if (!label.outlineWidth) label.color = outline;
  },
};
