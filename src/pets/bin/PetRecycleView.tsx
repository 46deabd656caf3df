/*
 * Lays out the recycle bin in rows of three cells, with an offer to buy a slot after the last one.
 * The view's own data hold the pets, the limit and the price. Two events bring news, either a
 * whole bin or just a list of pets, and both pass through `take`, which merges them into the data
 * and draws again.
 */
import { Dialog, Line, Scroll } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { pieceCount } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, type Node } from "#engine";
import { refreshData } from "../model/PetsProxy.ts";
import type { PetAdultData, RecycleBinData } from "../wire.ts";
import { PetRecycleCell, type RecycleSlotEntry } from "./PetRecycleCell.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PetRecycleView: RecycleBinData;
  }
  interface Events {
    PetRefreshRecycle: RecycleBinData;
    PetRefreshRecyclePet: PetAdultData[] | undefined;
  }
}

const perRow = 3;

const PetRecycleItem = ({ entries }: { entries: RecycleSlotEntry[] }) => (
  <Layout type="row" spacing={6} align="center" size={[612, 240]} fit={false}>
    {entries.map(PetRecycleCell)}
  </Layout>
);

/** The pets that are out of the roster but not yet gone. */
export class PetRecycleView extends BaseView<"PetRecycleView"> {
  private rows!: Node;

  override readonly handlers = {
    [EventConst.PetRefreshRecycle]: this.take,
    // Wraps the bare list so that the merge keeps the limit and the price. An event without a list
    // is ignored.
    [EventConst.PetRefreshRecyclePet]: (trashCanList?: PetAdultData[]) => trashCanList && this.take({ trashCanList }),
  };

  override render() {
    return (
      <Dialog title="ui_pets382" width={710} spacing={20} onClose={() => this.close()}>
        <Line text="ui_pets397" maxWidth={620} fontSize={24} />
        <Scroll width={660} most={800} spacing={10} ref={(column) => (this.rows = column)} />
      </Dialog>
    );
  }

  override draw() {
    const { trashCanList, trashCanLimit, unlockNeedDiamond } = this.data;
    // The details step through it.
    refreshData({ trashCanList });
    // With a limit of 6 and six pets, index 5 is marked as the next to be sold. If that pet is
    // locked, no cell is marked.
    const isFull = trashCanList.length === trashCanLimit;
    const entries = Array.from({ length: pieceCount(trashCanLimit + 1) }, (_, index) => ({
      listData: trashCanList[index],
      unlockNeedDiamond,
      last: index === trashCanLimit,
      // A locked pet is never sold.
      isSell: isFull && index === trashCanLimit - 1 && !trashCanList[index]?.lock,
    }));
    this.rows.removeChildren();
    // `splice` takes the entries out as it goes, which ends the loop: seven entries make rows of
    // 3, 3 and 1.
    while (entries.length > 0) this.rows.add(<PetRecycleItem entries={entries.splice(0, perRow)} />);
  }

  /**
   * Fields missing from the news keep their former values, so a partial update is enough.
   */
  private take(news: Partial<RecycleBinData>) {
    this.data = { ...this.data, ...news };
    this.draw();
  }
}
