/*
 * Shows each step of the index's reward track as a row with its prize, its score and a claim
 * button. A claim ends in `RefreshPetScoreData`, whose new track `takeTrack` stores in the shared
 * record before it draws the rows again.
 */
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { claimState } from "#core/kit/claims/claimState.ts";
import { Dialog, ItemRow, Name } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { pet } from "../model/PetsProxy.ts";
import { claimPrize, PrizeCell } from "./pieces.tsx";
import type { PetBookData, PetBookScoreRow } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The index's own record, not a copy. */
    PetsDexPreviewView: PetBookData;
  }
}

/**
 * Both the row and its list cell take this size, so they can't drift apart.
 */
const rowSize: [number, number] = [540, 146];

/**
 * The score comes from the model, where `PetsDexView` puts it when it draws. A score equal to the
 * row's is enough: 100 reaches a row of 100, 99 doesn't.
 */
const PetsDexPreviewItem = (row: PetBookScoreRow) => (
  <ItemRow
    size={rowSize}
    tile={<PrizeCell row={row} />}
    action={<ClaimButton state={claimState(pet.PetBookScore >= row.score, row.got)} onClaim={() => claimPrize(row)} />}
  >
    <Name text="ui_pets110" values={{ 1: row.score }} fontSize={28} />
  </ItemRow>
);

/** The index's whole reward track. */
export class PetsDexPreviewView extends BaseView<"PetsDexPreviewView"> {
  private list!: BaseList<PetBookScoreRow>;

  override readonly handlers = { [EventConst.RefreshPetScoreData]: this.takeTrack };

  override render() {
    return (
      <Dialog title="ui_pets109" onClose={() => this.hide()}>
        <ListField
          ref={(list) => (this.list = list)}
          item={listRow(rowSize, PetsDexPreviewItem)}
          spacing={12}
          size={[540, 720]}
        />
      </Dialog>
    );
  }

  override onOpen() {
    this.list.scrollToIndex(0);
  }

  override draw() {
    this.list.replaceAll(this.data.scoreConfig);
  }

  /**
   * Without a new track the rows stay as they are. Storing it in `data` also changes what
   * `PetsDexView` reads, since both views hold the same record.
   */
  private takeTrack(scoreConfig?: PetBookScoreRow[]) {
    if (!scoreConfig) return;
    this.data.scoreConfig = scoreConfig;
    this.draw();
  }
}
