import type { RewardReply } from "#core/flows/rewards/petRewards.ts";
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ExBaseList } from "#core/view/ExBaseList.tsx";
import { type NodeProps, use } from "#engine";
import { petFund } from "../records.ts";
import type { PetFundData } from "../wire.ts";
import { FundNode } from "./FundNode.tsx";
import { PaidPetRewardItem, type PetRung } from "./PaidPetRewardItem.tsx";

declare module "#core/feature.ts" {
  interface Events {
    RefreshPaidFundPetData: RewardReply;
  }
}

/** The growth fund that pays as the player gets new pets. */
export class PaidPetNode extends FundNode<PetRung, PetFundData> {
  protected readonly banner = "image/paid/privilege/banner_pet";
  protected readonly fund = "fundPet";
  protected readonly event = EventConst.RefreshPaidFundPetData;
  override readonly record = petFund;

  protected renderList(place: NodeProps) {
    return (
      <ExBaseList
        name="petList"
        ref={(list) => (this.list = list as ExBaseList<PetRung>)}
        item={PaidPetRewardItem}
        {...place}
      />
    );
  }

  protected rows() {
    const { list = [] } = petFund.value ?? {};
    return list.map((row, index) => ({ ...row, start: list[index - 1]?.score ?? 0, isEnd: index === list.length - 1 }));
  }

  protected renderWords() {
    const values = Object.fromEntries((petFund.value?.scoreConfigs ?? []).map((score, index) => [index + 1, score]));
    const look = { outlineColor: colours.pinkEdge, x: -112 };
    return [
      <Caption {...look} text="ui_shop145" fontSize={62} outlineWidth={6} y={74} />,
      <Caption {...look} text="ui_shop146" fontSize={36} color={0xffe42f} y={8} />,
      <Caption
        {...look}
        name="TipLabel"
        text="ui_shop147"
        values={values}
        fontSize={24}
        outlineWidth={3}
        y={-72}
        components={[use(Fit, { width: 440 })]}
      />,
    ];
  }
}
