/*
 * Lists the staff for hire under a banner, as a page of the paid privileges. The list follows
 * RefreshPaidSpecialStaff, which a row sends after a hire, and refreshView then redraws the header
 * and hands the rows the stored record.
 */
import type { PaidBlock } from "#core/data/wire.ts";
import { Caption, colours, Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { type NodeProps, use } from "#engine";
import { PaidPrivilegeBaseNode } from "../PaidPrivilegeBaseNode.tsx";
import type { SpecialStaff } from "../wire.ts";
import { PaidGiftBuyItem } from "./PaidGiftBuyItem.tsx";

declare module "#core/feature.ts" {
  interface Events {
    RefreshPaidSpecialStaff: PaidBlock["specialStaff"];
  }
}

/** The special staff that can be hired for diamonds. */
export class PaidGiftNode extends PaidPrivilegeBaseNode<SpecialStaff> {
  protected readonly banner = "image/paid/privilege/banner_staff";
  /**
   * The same list as this.list, kept here with its item type for refreshItems.
   */
  private rows!: BaseList<SpecialStaff>;

  protected renderList(place: NodeProps) {
    const follow = use(Follow, { events: [EventConst.RefreshPaidSpecialStaff], run: () => this.refreshView() });
    return (
      <BaseList
        name="staffList"
        ref={(list) => (this.list = this.rows = list as BaseList<SpecialStaff>)}
        item={PaidGiftBuyItem}
        layoutType="vertical"
        spacing={12}
        top={8}
        bottom={16}
        {...place}
        components={[follow]}
      />
    );
  }

  /**
   * Needs LoginData.paid to be loaded. The header is emptied first, so repeated refreshes don't
   * stack captions.
   */
  refreshView() {
    const { day, list } = LoginData.paid!.specialStaff;
    this.header.removeChildren();
    this.header.add(
      <Caption text="ui_shop129" fontSize={68} outlineColor={colours.greenEdge} outlineWidth={6} x={-120} y={40} />,
    );
    this.header.add(
      <Caption
        name="TitleTipLabel"
        text="ui_shop130"
        values={{ 1: day }}
        outlineColor={colours.greenEdge}
        x={-120}
        y={-44}
      />,
    );
    // Passed whole and in the record's order, because a row finds its time left through its index
    // in this same list.
    this.rows.refreshItems(list, true);
  }
}
