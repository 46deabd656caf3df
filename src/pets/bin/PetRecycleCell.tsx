/*
 * Draws one cell of the recycle bin in one of three forms: a pet, a free slot or the offer to buy
 * another slot. `PetRecycleCell` chooses the form from its entry. A tap on a pet opens its
 * details, while buying a slot sends a request whose reply refreshes the pet data and then goes
 * out as an event, so that the bin can redraw itself.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { Caption, colours, Fit, Line, PetTile, PriceButton, pointsOut } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Node, Sprite, use } from "#engine";
import { refreshData } from "../model/PetsProxy.ts";
import { PetNewCtl } from "../PetNewCtl.ts";
import type { PetAdultData, PetsReply, RecycleBinData } from "../wire.ts";

export interface RecycleSlotEntry {
  listData?: PetAdultData;
  unlockNeedDiamond: number;
  /** The cell after the slots, which buys another. */
  last: boolean;
  /** The pet is the next to be sold. */
  isSell: boolean;
}

const plain = "image/comPet/petNew/viewIcon/bg_petItem";

/**
 * Stops before any request when `lacksDiamonds` says that the price cannot be met. The price goes
 * along with the request.
 */
function buySlot(price: number) {
  if (lacksDiamonds(price)) return;
  const onReply = (reply: PetsReply & RecycleBinData) => {
    // The shared pet data are refreshed before the event, so its listeners find them up to date.
    refreshData(reply);
    EventCenter.dispatchEvent(EventConst.PetRefreshRecycle, reply);
  };
  submit(ServerMsg.pet_unlock_trash_can, { price }, { onReply });
}

/**
 * `buySlot` is handed over as it is, so it relies on `PriceButton` calling it with the price.
 */
const BuyCell = ({ price }: { price: number }) => (
  <Sprite name="BuyCell" src={plain} size={[200, 240]} components={[pointsOut()]}>
    <Line text="ui_pets398" y={44} align="center" maxWidth={130} color={colours.text} />
    <PriceButton name="BtnBuy" data={{ type: "diamond", val: price }} y={-56} scale={0.88} onClick={buySlot} />
  </Sprite>
);

const FreeCell = () => (
  <Sprite name="FreeCell" src={plain} size={[200, 240]}>
    <Sprite src="image/comPet/petImage/icon_pet_free" fit={[130, 130]} y={20} />
    <Line text="ui_pets400" y={-78} fontSize={24} />
  </Sprite>
);

/**
 * Icon and caption are separate nodes, so `setNewNature` runs once for each with null for the
 * other. The caption's outline width of 3 is the case in which it colours the outline and leaves
 * the text colour alone.
 */
function PetCell({ adult, isSell }: { adult: PetAdultData; isSell: boolean }) {
  // The flag goes on a copy, which leaves the pet's own record unchanged while telling the details
  // that it was opened from the bin.
  const onClick = () => openView(ViewType.PetInfoView, { ...adult, isRecycle: true });
  const small = { fontSize: 22, outlineWidth: 3 };
  return (
    <Node name="PetCell" size={[200, 240]} components={[use(Button, { onClick, pressedScale: 0.96 })]}>
      <PetTile data={adult} />
      <Caption string={`lv.${adult.lvls[0]}`} {...small} x={-84} y={-50} anchor={[0, 0.5]} />
      <Sprite ref={(icon) => PetNewCtl.setNewNature(icon, null, adult.nature)} fit={[32, 32]} x={24} y={-50} />
      <Caption ref={(label) => PetNewCtl.setNewNature(null, label, adult.nature)} {...small} x={64} y={-50} />
      <Sprite src="image/comPet/card/plate" size={[172, 34]} y={-84}>
        <Caption
          string={adult.name}
          {...small}
          outlineColor={colours.pillEdge}
          components={[use(Fit, { width: 160 })]}
        />
      </Sprite>
      <Sprite
        name="Lock"
        src="image/comPet/petNew/infoIcon/lock"
        fit={[44, 44]}
        x={70}
        y={90}
        active={adult.lock > 0}
      />
      <Sprite name="NextSold" src="image/pets/home/mark_red" y={-4} active={isSell}>
        <Caption text="ui_pets399" {...small} outlineColor={colours.redEdge} />
      </Sprite>
    </Node>
  );
}

/** One place in the recycle bin, 200 x 240. */
export function PetRecycleCell({ listData, unlockNeedDiamond, last, isSell }: RecycleSlotEntry) {
  // This must come first: the entry after the slots normally holds no pet and would otherwise be
  // drawn as a free slot. With a limit of 6, that is index 6.
  if (last) return <BuyCell price={unlockNeedDiamond} />;
  return listData ? <PetCell adult={listData} isSell={isSell} /> : <FreeCell />;
}
