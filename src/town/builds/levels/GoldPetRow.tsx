import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { IslandBuild } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ItemRow, Line, TextButton, Tile } from "#core/kit/index.ts";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/ways.ts";
import { type Label, Node } from "#engine";

/** A pet that works in the shop raises its income. */
export class GoldPetRow extends BaseItem<IslandBuild> {
  private about!: Label;
  private addPetNode!: Node;
  private changePetBtn!: Node;

  override render() {
    const look = { isSmall: true, colour: "orange", onClick: () => this.choose() } as const;
    this.addPetNode = <TextButton name="addPetNode" text="petrate0014" {...look} />;
    this.changePetBtn = <TextButton name="changePetBtn" text="petrate0025" {...look} />;
    const action = (
      <Node size={[160, 72]}>
        {this.addPetNode}
        {this.changePetBtn}
      </Node>
    );
    const tile = <Tile src="image/main/pet_Icon" size={[76, 76]} colour="orange" />;
    return (
      <ItemRow size={[690, 104]} tile={tile} action={action}>
        <Line ref={(label) => (this.about = label)} />
      </ItemRow>
    );
  }

  override onData() {
    const [, rate = 0, pet = 0] = this.data.petVals;
    this.addPetNode.active = !pet;
    this.changePetBtn.active = Boolean(pet);
    this.about.values = { 1: Math.floor(rate * 100) };
    this.about.text = pet ? "petrate0020" : "petrate0016";
  }

  private choose() {
    EventCenter.dispatchEvent(EventConst.EndGotoAimFinger);
    if (DataProxy.isUnlockFeature(FeatureType.Pet)) return openView(ViewType.GoldPetsSelectView, this.data);
    TipDefeat.show(i18n.t("tips23", { 1: LoginData.mainSystemUnlock.pet ?? 0, 2: i18n.t("ui_main71") }));
  }
}
