/*
 * Shows the gift packs in a scrolling grid and lets the player claim the daily free energy. Packs
 * come with the view's data and are replaced by the RefreshMergeWelfare event, which a pack's
 * purchase sends. The free claim updates the merge data and the dot, then swaps the buttons. Other
 * code can scroll to a pack or ask where its pay button is, both by the pack's boxUUID.
 */
import { claim } from "#core/flows/claim.ts";
import { Dialog, Field, Line, Name, TextButton } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger, nodeIn } from "#core/view/hands.ts";
import type { Vec2 } from "#engine";
import { takeMergeDot } from "../model/announcements.ts";
import { refreshData } from "../model/mergeData.ts";
import type { WelfarePack } from "../wire.ts";
import { MergeWelfareItem } from "./MergeWelfareItem.tsx";

interface Renewal {
  data: { mergeGifts: WelfarePack[] };
  /** True starts the list from its top again. */
  onMove: boolean;
}

/**
 * Merged into the core's interfaces, so that the view's data and the event's payload are typed
 * wherever they are used.
 */
declare module "#core/feature.ts" {
  interface Views {
    MergeWelfareView: Reply<"/merge/show-gift">;
  }
  interface Events {
    RefreshMergeWelfare: Renewal;
  }
}

/** The merge game's gift shop, with one free gift a day. */
export class MergeWelfareView extends BaseView<"MergeWelfareView"> {
  private list!: BaseList<WelfarePack>;

  override readonly handlers = {
    [EventConst.RefreshMergeWelfare]: ({ data, onMove }: Renewal) =>
      onMove ? this.list.setDataProvider(data.mergeGifts) : this.list.replaceAll(data.mergeGifts),
  };

  override render() {
    return (
      <Dialog
        title="get_resource29"
        width={670}
        spacing={14}
        onClose={() => this.close()}
        onBackdrop={() => this.close()}
      >
        <Name text="get_resource30" />
        <Field width={612}>
          <BaseList
            name="eItemScrollView"
            ref={(list) => (this.list = list as BaseList<WelfarePack>)}
            item={MergeWelfareItem}
            layoutType="grid"
            spacingX={12}
            spacingY={12}
            size={[572, 470]}
          />
        </Field>
        <Line text="get_resource32" fontSize={24} />
        <TextButton
          name="BtnFree"
          text="get_resource31"
          icon="image/comIcon/comIcon_mergeEnergy"
          size={[320, 96]}
          dot
          onClick={() => this.claimFree()}
        />
      </Dialog>
    );
  }

  override draw() {
    this.showButtons();
    this.list.replaceAll(this.data.mergeGifts);
  }

  override onClose() {
    endFinger();
  }

  /** Scrolls a pack's line into sight; the top for an unknown pack. */
  setItemPositon(boxUUID: number) {
    // Put off to a later tick instead of scrolling within the caller's own call. An unknown pack
    // has index -1, which is raised to 0.
    this.scheduleOnce(() => this.list.scrollToIndex(Math.max(0, this.indexOf(boxUUID))), 0);
  }

  /**
   * World position of the pack's pay button, or null when that button cannot be found.
   */
  getItemBtnPos(boxUUID: number): Vec2 | null {
    return nodeIn(this.list.getItemByIndex(this.indexOf(boxUUID)), "payBtn")?.toWorld() ?? null;
  }

  /**
   * The index in the view's data doubles as the index in the list, so both need the same order.
   */
  private indexOf(boxUUID: number) {
    return this.data.mergeGifts.findIndex((pack) => pack.boxUUID === boxUUID);
  }

  /**
   * The two buttons take turns: while gotFree is 0 the claim button shows and the close button is
   * hidden, and from 1 on it is the reverse. The backdrop closes the view in either case. The
   * paths depend on the node names, so renaming a button breaks the lookup.
   */
  private showButtons() {
    const { gotFree } = this.data;
    this.node.find("View/BtnFree")!.active = gotFree === 0;
    this.node.find("View/BtnClose")!.active = gotFree > 0;
  }

  private claimFree() {
    claim(
      ServerMsg.merge_got_gift_free_energy,
      {},
      {
        onReply: (reply) => {
          refreshData(reply);
          takeMergeDot(reply);
          this.data.gotFree = reply.gotFree;
          // The claim may be answered after the view has closed, when there are no buttons left to
          // switch.
          if (this.isValid) this.showButtons();
        },
      },
    );
  }
}
