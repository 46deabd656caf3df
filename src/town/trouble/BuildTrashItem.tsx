/*
 * Draws one entry of the clean-up list and carries out the work behind its button. clearTrash
 * first checks the gold, then picks the request by the fields that the entry has. Each request
 * puts its reply into the model before any event goes out, because the island redraws from the
 * model. The events then move the list aside, start the animation and refresh the build button.
 */
import type { EventName, Payload } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ComHead, colours, ItemRow, Line, Name, PriceButton, Tile } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { getFacilityIcon } from "#core/utils/ResourceUrl.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node, Sprite } from "#engine";
import { nodeOf } from "../builds/nodeOf.ts";
import { canPay, offerMore } from "../builds/payment.ts";
import { islandData, isPublic, refreshIslandData } from "../model/IslandProxy.ts";
import { findBuilding } from "./buildings.ts";
import type { TrashEntry } from "./trash.ts";

/** The `attackType` that clears a heap of rubbish. */
const rubbish = 3;

/**
 * Public facilities have an icon of their own; shops have a picture by island and id, such as
 * image/island2/build_5_3 for shop 5 on island 2.
 */
const buildingPicture = (id: number) =>
  isPublic(id) ? getFacilityIcon(islandData.islandIdx, id, 0) : `image/island${islandData.islandIdx}/build_${id}_3`;

interface Look {
  title: TextKey;
  about: TextKey;
  tool: string;
  /** Without one the building itself shows. */
  picture?: string;
  /**
   * Also decides the colour of the description: red if it is set, green if not.
   */
  colour?: "orange";
}

const broom = "image/build/image/broom";

/** The text and the tool of each kind. Burning and leaking buildings are highlighted. */
const looks: Record<number, Look> = {
  1: { title: "ui_build31", about: "ui_build33", tool: broom, picture: "image/build/image/trash" },
  2: { title: "ui_build32", about: "ui_build34", tool: broom, picture: "image/build/paste" },
  3: { title: "ui_build56", about: "ui_build54", tool: "image/build/fire", colour: "orange" },
  4: { title: "ui_build57", about: "ui_build55", tool: "image/build/repair", colour: "orange" },
};

/** A row of damage or litter: what it is, who did it, and what the repair costs. */
export function BuildTrashItem({ entry }: { entry: TrashEntry }) {
  const { type, fixGold } = entry;
  // An unlisted type takes the look of rubbish. A status of 3, for example, would arrive here as
  // type 5.
  const { title, about, tool, picture, colour } = looks[type] ?? looks[1]!;
  // Damage names its attacker in a field, which may be null, and then no head is drawn. Heaps and
  // adverts carry the player's data themselves, so the whole entry serves as the head.
  const culprit = "attackPlayer" in entry ? entry.attackPlayer : entry;
  const src = picture ?? ("buildId" in entry ? buildingPicture(entry.buildId) : "");
  const action = (
    <Node size={[180, 84]}>
      <PriceButton name="clearTrash" data={{ type: "gold", val: fixGold }} onClick={() => clearTrash(entry)} />
      <Sprite src={tool} x={-84} y={30} />
    </Node>
  );
  // Quick taps may sweep on, but not go over to a repair.
  return (
    <ItemRow
      subject={type}
      size={[670, 150]}
      colour={colour}
      tile={
        <Tile src={src} size={[122, 122]}>
          {culprit && <ComHead data={culprit} x={-44} y={-40} scale={0.5} />}
        </Tile>
      }
      action={action}
    >
      <Name text={title} />
      <Line text={about} color={colour ? colours.redEdge : colours.greenEdge} />
    </ItemRow>
  );
}

function clearTrash(entry: TrashEntry) {
  // Without enough gold nothing is sent. The list is hidden before the offer of more gold opens.
  if (!canPay("gold", entry.fixGold)) {
    UIView._ins.hideView(ViewType.BuildTrashView);
    return offerMore("gold");
  }
  // The order of these tests matters: damage and heaps both have a `buildId`, but only damage has
  // a `status`. Testing `buildId` first would send repairs to sweep. An advert has neither.
  if ("status" in entry) repair(entry);
  else if ("buildId" in entry) sweep(entry);
  else tearDown(entry);
}

/** Hides the list while the island animates the work; the island reopens the build flow afterwards. */
function work<Name extends EventName>(event: Name, thing: Payload<Name>) {
  EventCenter.dispatchEvent(EventConst.IslandCloseTrashView);
  EventCenter.dispatchEvent(event, thing);
  EventCenter.dispatchEvent(EventConst.RefreshBuildBtn);
}

/**
 * The fields that sweeping and repairing share. `as const` keeps "false" a literal, which is the
 * type the endpoint asks for.
 */
const fixParams = (attackType: number, attackBuildId: number, price: number) =>
  ({ islandId: islandData.islandIdx, attackType, attackBuildId, useVideo: "false", price }) as const;

function sweep(heap: Extract<TrashEntry, { type: 1 }>) {
  const { buildId, id, fixGold } = heap;
  // A shop can have two heaps, so the building alone does not say which one to clear; `rubbishId`
  // does.
  const params = { ...fixParams(rubbish, buildId, fixGold), rubbishId: id };
  submit(ServerMsg.island_fix_island, params, {
    onReply: (reply) => {
      refreshIslandData(reply);
      work(EventConst.IslandClearTrash, heap);
    },
  });
}

function tearDown(ad: Extract<TrashEntry, { type: 2 }>) {
  submit(
    ServerMsg.island_clean_ad,
    { id: ad.id, islandId: islandData.islandIdx, price: ad.fixGold },
    {
      onReply: (reply) => {
        refreshIslandData(reply);
        work(EventConst.IslandClearAd, ad);
      },
    },
  );
}

/**
 * The status doubles as the `attackType`: 1 for a fire, 2 for a leak. That is why 3 is free to
 * mean rubbish.
 */
function repair({ buildId, status, fixGold }: { buildId: number; status: number; fixGold: number }) {
  submit(ServerMsg.island_fix_island, fixParams(status, buildId, fixGold), {
    onReply: (reply) => {
      refreshIslandData(reply);
      // Looked up only after the refresh, so that the event carries the state from the reply, with
      // the repair time.
      const building = findBuilding(buildId);
      // `isFix` makes BuildingStates play the animation, and `isNeedAct` makes it reopen the build
      // flow afterwards. Both are set on a copy, not on the model's record.
      work(EventConst.RefreshBuildingStatus, building && { ...building, isFix: true, isNeedAct: true });
      // After the list has made room.
      const node = ComponentManager._ins.IslandComponent?.nodeMaps.get(nodeOf(buildId));
      // The island may have no component or no node for this building; then the camera work is
      // skipped.
      if (node) EventCenter.dispatchEvent(EventConst.IslandFocusBuild, node.toWorld());
    },
  });
}
