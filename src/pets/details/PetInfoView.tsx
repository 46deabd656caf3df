/*
 * Shows one adult pet in full and runs the actions on it, for the roster and the recycle bin
 * alike. `show` is the centre: opening, browsing, refresh events and replies lead to it, and it
 * finds the record, hands it to the child blocks and picks the buttons that fit the list. Requests
 * first put their reply into the model and then call `show`, which reads the pet from there by its
 * id. The view's own `data` is replaced on the way, so code that needs the old values must keep
 * them beforehand.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DiamondPill, FoodPill, ToyPill } from "#core/flows/more/pills.tsx";
import { Ground, Panel, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { clock, Layout, Node } from "#engine";
import { askRelease, keepingLists, toggleLock } from "../manager/actions.ts";
import { getPetAdultGenusList, isPet, type ListedPet, PetGenus, pet, takePets } from "../model/PetsProxy.ts";
import { PetNewCtl } from "../PetNewCtl.ts";
import type { PetAdultData, PetsReply } from "../wire.ts";
import { AttributeTable } from "./AttributeTable.tsx";
import { LevelUpBlock } from "./LevelUpBlock.tsx";
import { PetFacts } from "./PetFacts.tsx";
import { PetStage } from "./PetStage.tsx";
import { askPutInBin, askReset, restore } from "./requests.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetInfoView: ListedPet;
  }
  interface Events {
    /** Without a record the shown pet is read from the model again. */
    RefresPetInfoView: PetAdultData | undefined;
  }
}

/** All about one adult, of the roster or with `isRecycle` of the recycle bin. */
export class PetInfoView extends BaseView<"PetInfoView"> {
  private stage!: PetStage;
  private facts!: PetFacts;
  private table!: AttributeTable;
  private levels!: LevelUpBlock;
  private rosterBlock!: Node;
  private binBlock!: Node;

  override readonly handlers = {
    // A rename brings just the new name, so it is laid over a copy of the shown record; passing
    // that copy in skips the lookup in the model.
    [EventConst.PetsRefreshPetInfo]: (name: string) => this.show({ ...this.data, name }),
    [EventConst.RefreshPetInfoView]: this.show,
  };

  override render() {
    const hide = () => this.hide();
    // Both button blocks are built once and kept; `show` switches between them, so one view serves
    // either list.
    this.rosterBlock = (
      <Node size={[690, 200]}>
        <LevelUpBlock ref={(block) => (this.levels = block)} onLevelUp={(bet, price) => this.levelUp(bet, price)} />
        <TextButton
          name="BtnToBin"
          text="ui_pets49"
          colour="red"
          isSmall
          x={-256}
          y={-46}
          onClick={() => askPutInBin(this.data, hide)}
        />
        <TextButton
          name="BtnReset"
          text="ui_pets535"
          colour="blue"
          isSmall
          x={-80}
          y={-46}
          onClick={() => askReset(this.data)}
        />
      </Node>
    );
    this.binBlock = (
      <Node size={[690, 130]}>
        <TextButton name="BtnSell" text="ui_pets429" colour="red" x={-150} onClick={() => this.release()} />
        <TextButton name="BtnRestore" text="ui_pets428" x={150} onClick={() => restore(this.data, hide)} />
      </Node>
    );
    return (
      <Panel title="ui_pets96" onBack={hide} corner={<DiamondPill />}>
        <Layout type="column" align="center" width={750} margins={{ centerX: 0, bottom: 0 }}>
          <PetStage
            ref={(stage) => (this.stage = stage)}
            onBrowse={(step) => this.browse(step)}
            onLock={() => this.lock()}
          />
          <Layout type="column" align="center" width={750} spacing={10} paddingTop={32} paddingBottom={24}>
            <Ground src="image/kit/dialog" margins={{ left: -8, right: -8, top: 0, bottom: -70 }} />
            <PetFacts ref={(facts) => (this.facts = facts)} />
            <AttributeTable ref={(table) => (this.table = table)} />
            {this.rosterBlock}
            {this.binBlock}
          </Layout>
        </Layout>
        <Node size={[750, 50]} margins={{ centerX: 0, top: 10 }}>
          <FoodPill x={-264} />
          <ToyPill x={-50} />
        </Node>
      </Panel>
    );
  }

  /**
   * Without an argument the record is looked up again, so a view opened with an outdated copy
   * still shows what the model holds.
   */
  override draw() {
    this.show();
  }

  private show(given?: PetAdultData) {
    const { id, isRecycle } = this.data;
    // A given record wins over the model. Otherwise the pet is sought by id in the one list that
    // `isRecycle` selects, so a pet that has changed lists is not found.
    const record = given ?? (isRecycle ? pet.Data.trashCanList : pet.Data.adultList).find((one) => one.id === id);
    // It has moved or gone by a request whose answer was lost.
    if (!record) return this.hide();
    // The record is spread first and the flag of the current view put over it, so the view stays
    // in its list whatever record arrives. Losing the flag would bring the roster's buttons to a
    // pet in the bin.
    this.data = { ...record, isRecycle };
    this.stage.data = this.facts.data = this.table.data = this.data;
    // With a single pet the arrows would wrap round to the same one, so they are hidden.
    this.stage.isBrowsable = this.neighbours.length > 1;
    // The level block gets no data for a pet in the bin, where its parent is hidden anyway.
    if (!isRecycle) this.levels.data = this.data;
    this.rosterBlock.active = !isRecycle;
    this.binBlock.active = Boolean(isRecycle);
  }

  /** The list that the view was opened from. */
  private get neighbours(): PetAdultData[] {
    if (this.data.isRecycle) return pet.Data.trashCanList;
    // The list held by `PetNewCtl` may contain entries that are not pets, which are dropped here.
    // If nothing is left, the full list of the genus takes its place.
    const listed = PetNewCtl.mPetData.filter(isPet);
    return listed.length > 0 ? listed : getPetAdultGenusList(PetGenus.Dog, null);
  }

  private browse(step: 1 | -1) {
    const list = this.neighbours;
    // Browsing wraps at both ends. In a list of 5, going on from index 4 gives 5 % 5 = 0, the
    // first; going back from 0 gives -1, which `at` reads as the last. For an empty list the
    // remainder is NaN, `at` takes that as 0 and finds nothing, hence the check below.
    const next = list.at((list.findIndex(({ id }) => id === this.data.id) + step) % list.length);
    if (!next) return;
    this.data = { ...next, isRecycle: this.data.isRecycle };
    this.show();
  }

  private levelUp(bet: number, price: number) {
    // Kept because `show` replaces `this.data`; the rises are measured against this record.
    const before = this.data;
    // The order matters: the model takes the reply, `show` hands the new record to the blocks, and
    // only then can they work out their gains. The celebration comes last because assigning data
    // to the stage switches its effect off.
    const onReply = (reply: PetsReply) => {
      takePets(reply);
      this.show();
      this.facts.showRise(before, this.node);
      this.table.showRise(before, this.node);
      this.stage.celebrate();
      // A timer of the view would pause with it, and fire at the next opening.
      clock.after(800, () => services.showPetScoreUpTitle?.());
      EventCenter.dispatchEvent(EventConst.PetsRefreshManager, false);
    };
    submit(ServerMsg.pet_upgrade, { petId: before.id, bet, price }, { ...keepingLists, onReply });
  }

  private lock() {
    // `show` reads the lock state back from the model, so the icon changes when the callback runs
    // and not at the tap. The recycle bin's list is passed on to whoever listens for it.
    toggleLock(this.data, ({ trashCanList }) => {
      this.show();
      EventCenter.dispatchEvent(EventConst.PetRefreshRecyclePet, trashCanList);
    });
  }

  private release() {
    // Runs as the callback of `askRelease`, so a release that is called off leaves the view open.
    askRelease(this.data, (reply) => {
      EventCenter.dispatchEvent(EventConst.PetRefreshRecycle, reply);
      this.hide();
    });
  }
}
