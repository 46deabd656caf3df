/*
 * Renders one supermarket box: a title, up to four slots and a buy button. It keeps no state;
 * picks come in with `box`, and a tap on a slot leaves through `onPick` with the slot and its
 * node, so that the owner can place a picker there. When `remainCnt` reaches 0, the pay button
 * gives way to a plain one and the slots no longer pass taps on.
 */
import { Caption, Ground, type LabelProps, PayButton, pointsOut, RewardCell } from "#core/kit/index.ts";
import { Button, Node, Sprite, use } from "#engine";
import type { PayOptions } from "../../pay/delivery.ts";
import { Bargain } from "../GiftFace.tsx";
import { discountText, GiftButton } from "../pieces.tsx";
import type { MarketBox, MarketSlot } from "../wire.ts";

const titles: LabelProps[] = [
  { text: "ui_shop234", outlineColor: 0x2a60b8 },
  { text: "ui_shop235", outlineColor: 0x9d33e6 },
  { text: "ui_shop236", outlineColor: 0xbb5f0e },
];

const folder = "image/paid/supermarketGift";

interface Props {
  box: MarketBox;
  /**
   * The box's position from 0. It chooses one of the three titles, and pictures numbered from 1.
   */
  index: number;
  purchase: PayOptions;
  onPick: (slot: MarketSlot, node: Node) => void;
}

/** A box of the supermarket: it can be bought once every slot has a pick. */
export function PaidSupermarketGiftItem({ box, index, purchase, onPick }: Props) {
  const { id, items, orderId, price, originalPrice, remainCnt } = box;
  // Both buttons share these props, so the swap does not move anything. The cast keeps `size` a
  // pair; it would widen to `number[]` otherwise.
  const button = { name: "payBtn", isSmall: true, size: [132, 72] as [number, number], x: 192, y: -34 };
  // The slots stand 94 apart, at x -208, -114, -20 and 74.
  return (
    <Node name={`box${id}`} size={[540, 206]} components={[pointsOut()]}>
      <Ground src="image/kit/row" />
      <Sprite src={`${folder}/img${index + 1}`} size={[520, 58]} y={64} />
      <Sprite src={`${folder}/box${index + 1}`} x={-212} y={72} />
      <Caption {...titles[index]} fontSize={36} x={-120} y={65} />
      {originalPrice > 0 && <Bargain words={discountText(box)} x={196} y={62} scale={0.72} />}
      {items.slice(0, 4).map((slot, place) => (
        <PaidSupermarketSelectItem slot={slot} x={-208 + 94 * place} onPick={remainCnt > 0 ? onPick : undefined} />
      ))}
      {remainCnt > 0 ? (
        <PayButton
          {...button}
          orderId={orderId}
          price={price}
          isEnabled={items.every(({ chooseId }) => chooseId > 0)}
          refusal="gift_pickFirst"
          options={purchase}
        />
      ) : (
        <GiftButton {...button} text="ui_shop226" />
      )}
    </Node>
  );
}

/** An empty slot opens the picker. A filled one explains its reward, and has a mark that changes the pick. */
function PaidSupermarketSelectItem({ slot, x, onPick }: { slot: MarketSlot; x: number; onPick?: Props["onPick"] }) {
  // Undefined while `chooseId` matches no candidate, and the slot then shows the plus.
  const pick = slot.rewardsPre.find(({ id }) => id === slot.chooseId);
  // The handler reads `node` when tapped, by which time the assignment below is done. Without
  // `onPick` the tap does nothing.
  const opensPicker = () => [use(Button, { onClick: () => onPick?.(slot, node) })];
  const node: Node = (
    <Sprite
      name={`slot${slot.id}`}
      src={`${folder}/${slot.quality === 2 ? "img4" : "img5"}`}
      size={[90, 96]}
      x={x}
      y={-34}
    >
      {pick ? (
        <RewardCell data={pick} scale={0.76} />
      ) : (
        <Sprite name="BtnPick" src={`${folder}/plus`} size={[90, 90]} components={opensPicker()} />
      )}
      {pick && onPick && (
        <Sprite name="BtnChange" src={`${folder}/change`} size={[48, 48]} x={26} y={40} components={opensPicker()} />
      )}
    </Sprite>
  );
  return node;
}
