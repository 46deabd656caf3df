import { submit } from "#core/data/claim.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Panel, Tabs, TextButton } from "#core/kit/index.ts";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import { services } from "#core/plugins.ts";
import type { Payload } from "#core/tables/declared.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, tween } from "#engine";
import { getPetAdultNatureList, getPetNatureKey, PetNature, pet } from "#pets/model/PetsProxy.ts";
import { petsOf, refreshData, smash, teamSize } from "../model/PetSmashProxy.ts";
import { LineupSheet } from "./LineupSheet.tsx";
import { PetTeamItem } from "./PetTeamItem.tsx";
import { AttributeTip, BonusTable } from "./tips.tsx";

const filters = [null, PetNature.Loyalty, PetNature.Brave, PetNature.Gentle, PetNature.Lively];
const { GuidePetSmash } = GuideEventType;
/** The guide's step that points at the first card. */
const pickStep = 5;

/** Picks the six pets of the saved lineup. The opener's `closeCall` runs only after a save. */
export class PetLineupView extends BaseView {
  private selection: number[] = [];
  private nature: number | null = null;
  private isSaved = false;
  private sheet!: LineupSheet;
  private list!: BaseList;
  private saveButton = <TextButton name="SaveBtn" text="ui_pets246" size={[300, 96]} onClick={() => this.save()} />;

  override readonly handlers = {
    [EventConst.SmashLineupClickItem]: this.toggle,
    [EventConst.SmashLineupShowItemTipProp]: this.showAttributes,
  };

  override render() {
    return (
      <Panel title="ui_pets404" onBack={() => this.close()}>
        <LineupSheet
          ref={(sheet) => (this.sheet = sheet)}
          margins={{ top: 6 }}
          onInfo={() => this.node.add(<BonusTable ids={this.selection} />)}
        />
        <Tabs
          name="ToggleNode"
          names={filters.map((nature) => (nature ? getPetNatureKey(nature) : "ui_pets08"))}
          width={720}
          margins={{ top: 436 }}
          onSelect={(index) => this.filter(filters[index] ?? null)}
        />
        <BaseList
          name="PetList"
          ref={(list) => (this.list = list)}
          item={PetTeamItem}
          layoutType="grid"
          spacingX={30}
          spacingY={16}
          width={660}
          margins={{ top: 532, bottom: 140 }}
        />
        <Layout type="row" spacing={40} align="center" height={96} margins={{ bottom: 28 }}>
          <TextButton name="OnKeyBtn" text="ui_pets247" colour="orange" onClick={() => this.fill()} />
          {this.saveButton}
        </Layout>
      </Panel>
    );
  }

  override onOpen() {
    this.select(petsOf(smash.Data.team.list).map(({ id }) => id));
    this.filter(null);
    this.lockListForGuide();
    tween(this.node)
      .delay(0.1)
      .call(() => this.askForGuide())
      .start();
  }

  override onClose() {
    if (!this.isSaved) this.closeCall = null;
  }

  private lockListForGuide = () => {
    if (this.node.isValid) this.list.scrollView.vertical = services.getGuideStep?.(GuidePetSmash) !== pickStep;
  };

  private askForGuide() {
    const askToPick = () => {
      this.lockListForGuide();
      services.showGuide?.(GuidePetSmash, pickStep, this.lockListForGuide);
    };
    services.showGuide?.(GuidePetSmash, pickStep - 1, askToPick);
    askToPick();
    for (const step of [6, 7, 8, 9]) services.showGuide?.(GuidePetSmash, step);
  }

  private get rows() {
    return getPetAdultNatureList(this.nature, ...this.selection);
  }

  private filter(nature: number | null) {
    this.nature = nature;
    this.list.setDataProvider(this.rows);
  }

  private select(ids: number[]) {
    this.selection = ids;
    this.sheet.data = ids;
    this.saveButton.active = ids.length >= teamSize;
    this.list.replaceAll(this.rows);
  }

  private toggle(id: number) {
    const { selection } = this;
    if (selection.includes(id)) this.select(selection.filter((other) => other !== id));
    else if (selection.length >= teamSize) TipDefeat.show(i18n.t("ui_pets313"));
    else this.select([...selection, id]);
  }

  private fill() {
    this.select(pet.Data.adultList.slice(0, teamSize).map(({ id }) => id));
    this.filter(this.nature);
  }

  private showAttributes({ prop, pos }: Payload<"SmashLineupShowItemTipProp">) {
    this.node.add(<AttributeTip prop={prop} at={this.node.toLocal(pos)} />);
  }

  private save() {
    submit(
      ServerMsg.pet_fight_save_team,
      { petIds: this.selection.join("_") },
      {
        onReply: (reply) => {
          refreshData(reply);
          this.isSaved = true;
          this.close();
          EventCenter.dispatchEvent(EventConst.PetSmashRefreshLineup);
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        },
      },
    );
  }
}
