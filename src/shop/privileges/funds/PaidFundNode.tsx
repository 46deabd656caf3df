/*
 * Fills in the prestige fund's parts of FundNode: its banner, record, event, list and title.
 * FundNode reads rows for the list and renderWords for the header, and redraws both when the
 * record changes or a claim's reply arrives.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { sumBy } from "#core/utils/numbers.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import type { NodeProps } from "#engine";
import { prestigeFund } from "../records.ts";
import type { PrestigeFundData, PrestigeFundRow } from "../wire.ts";
import { FundNode } from "./FundNode.tsx";
import { PaidFundRewardItem } from "./PaidFundRewardItem.tsx";

declare module "#core/feature.ts" {
  interface Events {
    RefreshPaidFundData: PrestigeFundData;
  }
}

/** The growth fund that pays diamonds as the player's prestige rises. */
export class PaidFundNode extends FundNode<PrestigeFundRow, PrestigeFundData> {
  protected readonly banner = "image/paid/privilege/banner_prestige";
  protected readonly fund = "fundPrestige";
  protected readonly event = EventConst.RefreshPaidFundData;
  override readonly record = prestigeFund;

  protected renderList(place: NodeProps) {
    return (
      <BaseList
        name="fundList"
        ref={(list) => (this.list = list as BaseList<PrestigeFundRow>)}
        item={PaidFundRewardItem}
        layoutType="vertical"
        spacing={10}
        top={8}
        bottom={16}
        {...place}
      />
    );
  }

  /**
   * Empty until the record has a value, so the tab can be drawn before its first reply.
   */
  protected rows() {
    return prestigeFund.value?.list ?? [];
  }

  protected renderWords() {
    // Counts the diamonds of the whole ladder, claimed rungs included, so the advertised sum stays
    // the same as the player claims. A rung without diamonds adds 0: rungs of 100, none and 300
    // give 400.
    const total = sumBy(this.rows(), ({ rewards }) => rewards.diamond ?? 0);
    const look = { outlineColor: colours.blueEdge, x: -120 };
    return [
      <Caption {...look} text="ui_shop142" fontSize={68} outlineWidth={6} y={44} />,
      <Caption {...look} name="Desc" text="ui_shop143" values={{ 1: total }} fontSize={42} color={0xffe42f} y={-46} />,
    ];
  }
}
