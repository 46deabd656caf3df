/*
 * Fills in the pet fund's parts of FundNode: its banner, record, event, list and header words.
 * Each row of the record is widened into a rung that knows its neighbours' scores, which the item
 * needs to draw its piece of the score line.
 */
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";
import { Caption, colours, Line, Name, PetsQualityItem } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { ExBaseList } from "#core/view/ExBaseList.tsx";
import { Node, type NodeProps, Sprite } from "#engine";
import { petGrades } from "#pets/model/constants.ts";
import { petFund } from "../records.ts";
import type { PetFundData } from "../wire.ts";
import { FundNode } from "./FundNode.tsx";
import { PaidPetRewardItem, type PetRung } from "./PaidPetRewardItem.tsx";

declare module "#core/feature.ts" {
  interface Events {
    /**
     * Wider than the fund's own reply, so the take method in FundNode looks for fundPet and list
     * before it stores one as the record.
     */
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
    // Past either end of the list the lookup gives undefined. With scores 10, 30 and 60, the
    // middle rung gets before 10 and after 60, while the first has no before and the last no
    // after.
    return list.map((row, index) => ({ ...row, before: list[index - 1]?.score, after: list[index + 1]?.score }));
  }

  /**
   * The points are paired with petGrades by index, so both must run in the same order. The 2.5
   * centres a row of six: at 72 apart they stand from x = -180 to x = 180.
   */
  protected renderWords() {
    const look = { outlineColor: colours.pinkEdge, x: -116 };
    return [
      <Caption {...look} text="ui_shop145" fontSize={60} outlineWidth={6} y={88} />,
      <Caption {...look} text="ui_shop146" fontSize={34} color={0xffe42f} y={34} />,
      <Sprite name="Points" src="image/kit/white_24" size={[452, 116]} x={-112} y={-64}>
        {/* The text's second line has the points in words. */}
        <Line string={i18n.t("ui_shop147").split("\n")[0]!} fontSize={22} y={36} color={colours.text} />
        {(petFund.value?.scoreConfigs ?? []).map((points, index) => (
          <Node x={(index - 2.5) * 72}>
            <PetsQualityItem data={{ quality: petGrades[index] }} scale={0.62} y={4} />
            <Name string={`+${points}`} fontSize={24} y={-32} />
          </Node>
        ))}
      </Sprite>,
    ];
  }
}
