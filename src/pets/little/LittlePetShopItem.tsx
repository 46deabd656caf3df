/*
 * Builds the shop row for one currency, with its two exchange buttons. The button is a separate
 * component that leaves the click to its user, so the reward view can show it too, with other
 * lettering. In the row, a click hands offer, option and shop record to `exchange`.
 */
import { Caption, colours, TextButton } from "#core/kit/index.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { Component, Node, type NodeProps, Sprite } from "#engine";
import { exchange } from "./exchange.ts";
import { LittlePetPath } from "./LittlePetCtl.ts";
import type { LittlePetExchangeOffer, LittlePetShopRecord } from "./wire.ts";

const looks = {
  heart: { title: "littlePet20", colour: colours.pinkEdge },
  diamond: { title: "littlePet21", colour: colours.blueEdge },
} as const;

/**
 * These are indexes into both `costCnt` and `gotCnt`: option 1 pairs the second price with the
 * second amount. Button names count from 1, so it is BtnOption2.
 */
export const options = [0, 1] as const;

interface OptionProps extends NodeProps {
  offer: LittlePetExchangeOffer;
  gotCnt: [number, number];
  option: 0 | 1;
  /** Caption on coloured ground, or Name. */
  Words: typeof Caption;
  onClick: () => void;
}

/** The price of an exchange under the number of little pets that it gives. */
export const ExchangeButton = ({ offer, gotCnt, option, Words, onClick, ...place }: OptionProps) => (
  <Node {...place}>
    <Words text="littlePet19" values={{ 1: gotCnt[option] }} y={62} fontSize={28} outlineColor={colours.pillEdge} />
    <TextButton
      name={`BtnOption${option + 1}`}
      icon={getRewardObj(offer.costType).icon}
      string={`x${offer.costCnt[option]}`}
      isSmall
      size={[184, 72]}
      onClick={onClick}
    />
  </Node>
);

/** The two exchanges of one currency. */
export class LittlePetShopItem extends Component {
  override render() {
    return <Node name="LittlePetShopItem" size={[600, 240]} />;
  }

  /**
   * Can be called again with a newer offer, as the shop does after an update; the old content is
   * removed first.
   */
  init(offer: LittlePetExchangeOffer, shop: LittlePetShopRecord) {
    // Any cost type other than heart gets the diamond look. The button's icon still follows the
    // real cost type.
    const kind = offer.costType === "heart" ? "heart" : "diamond";
    const { title, colour } = looks[kind];
    this.node.removeChildren();
    this.node.add(
      <Sprite name={kind} src={`${LittlePetPath}bg_shop_${kind}`}>
        <Caption text={title} x={80} y={76} fontSize={40} outlineColor={colour} outlineWidth={5} />
        {options.map((option) => (
          <ExchangeButton
            Words={Caption}
            offer={offer}
            gotCnt={shop.gotCnt}
            option={option}
            x={-18 + 196 * option}
            y={-54}
            onClick={() => exchange(offer, option, shop)}
          />
        ))}
      </Sprite>,
    );
  }
}
