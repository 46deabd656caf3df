import { LoginData } from "#core/data/LoginData.ts";
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { Caption, colours, Fit, Follow, Pill } from "#core/kit/index.ts";
import { GetResourceViewType, showGetResourceView } from "#core/kit/more/more.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { openView, openWithReply } from "#core/view/ways.ts";
import { Button, type Label, type NodeProps, Sprite, use } from "#engine";

const plainUpTo = 99_999;

export const DiamondPill = (place: NodeProps) => (
  <Pill
    name="Diamonds"
    type="diamond"
    format={(count) => (count > plainUpTo ? formatNum(count) : `${count}`)}
    {...place}
  />
);

export const FoodPill = (place: NodeProps) => (
  <Pill
    name="Food"
    type="petFood"
    format={String}
    onPlus={() => showGetResourceView(GetResourceViewType.PetFood)}
    {...place}
  />
);

const buyToys = () => openView(ViewType.ChatHornView, shopDiamondItemConfigs.petToy);

export const ToyPill = (place: NodeProps) => (
  <Pill name="Toys" type="petToy" format={String} onPlus={buyToys} {...place} />
);

/** The total pet score; a tap shows how to raise it. */
export function ScorePill(place: NodeProps) {
  let label!: Label;
  const run = () => {
    label.string = formatNum(LoginData.totalPetScore);
  };
  return (
    <Sprite
      name="BtnScore"
      src="image/kit/pill"
      size={[200, 50]}
      {...place}
      components={[
        use(Button, { onClick: showPetScoreUpView }),
        use(Follow, { events: [EventConst.RefreshPetMark], run }),
      ]}
    >
      <Sprite src="image/main/pet_Icon" fit={[54, 54]} x={-82} />
      <Caption
        ref={(made) => (label = made)}
        name="Score"
        x={14}
        fontSize={28}
        outlineColor={colours.pillEdge}
        components={[use(Fit, { width: 130 })]}
      />
    </Sprite>
  );
}

export const showPetScoreUpView = () => openWithReply(ServerMsg.pet_show_total_score_po, ViewType.PetScoreUpView);
