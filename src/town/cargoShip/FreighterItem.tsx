/*
 * Builds one row of the ship's hold from a ware: its picture, what it does and, depending on its
 * status, a lock, a mark that it is bought, or a price. It changes no shared state itself: buying
 * goes to the caller through `onBuy`, and a tap on the picture goes out as an event with the shop
 * it belongs to.
 */
import type { Cargo } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { Caption, colours, ItemRow, Line, Name, PriceButton, Tile } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Button, Layout, Sprite, use, type Vec2 } from "#engine";
import { CargoStatus } from "../rules/statuses.ts";
import { pictureOf, shopOf } from "./wares.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** A shop, and where the icon of its goods is on the stage. */
    FreighterItemClick: { islandId: number; idx: number; name: Cargo["name"]; pos: Vec2 };
  }
}

/** One ware of the ship. `onBuy` gets its icon's position. */
export function FreighterItem({ ware, onBuy }: { ware: Cargo; onBuy: (from: Vec2) => void }) {
  const { id, status, cnt, minutes, costNum, name, unlockNeed } = ware;
  const isSecret = status === CargoStatus.needsPrestige;
  const isBought = status === CargoStatus.bought;
  // Both kinds of lock grey the row and hide the count, but only the secret one also hides the
  // name.
  const isLocked = isSecret || status === CargoStatus.needsShop;
  const shop = shopOf(ware);
  const tile = (
    <Tile name="Ware" src={pictureOf(ware)} size={[116, 116]} colour={isLocked ? "grey" : "blue"}>
      {!isLocked && <Caption string={`x${formatNum(cnt)}`} y={-38} fontSize={28} />}
    </Tile>
  );
  if (isBought) for (const part of tile.children) part.opacity = 80;
  // A ware that waits for its shop can still be tapped to see that shop. Wood has no shop, so its
  // tile stays without a button.
  if (shop && !isSecret) {
    const onClick = () =>
      EventCenter.dispatchEvent(EventConst.FreighterItemClick, { ...shop, name, pos: tile.toWorld() });
    tile.addComponent(use(Button, { onClick }));
  }
  // The place is read at the tap, when the row has been laid out.
  const buy = () => onBuy(tile.toWorld());
  const action = () => {
    if (isLocked) return <Sprite src="image/kit/lock" size={[52, 60]} />;
    if (isBought) return <ClaimButton state="claimed" texts={{ claimed: "ui_ship_bought" }} onClaim={buy} />;
    return <PriceButton name="BtnBuy" data={{ type: "gold", val: costNum }} onClick={buy} />;
  };
  return (
    <ItemRow name={`Ware${id}`} size={[580, 142]} tile={tile} action={action()} colour={isLocked ? "grey" : undefined}>
      <Name text={isSecret ? "ui_ship_secret" : shop ? name : "ui_ship_wood"} fontSize={32} />
      {isSecret ? (
        <Layout type="row" align="center" spacing={8} height={36}>
          <Sprite src="image/kit/star" fit={[34, 34]} />
          <Line text="ui_main61" values={{ 1: unlockNeed }} color={colours.text} />
          <Line text="ui_ship5" />
        </Layout>
      ) : (
        shop && <Line text={isLocked ? "ui_ship6" : "ship_doubles"} values={{ 1: minutes }} />
      )}
    </ItemRow>
  );
}
