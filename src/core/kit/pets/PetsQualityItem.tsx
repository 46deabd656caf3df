import { type Label, Layout, Sprite } from "#engine";
import { BaseItem } from "../../view/BaseItem.ts";
import { Caption } from "../values/labels.tsx";
import { getPetQualityImage, type PetLook } from "./petPictures.ts";

const high = 52;
/** The pictures grow with their letters; knowing the width lays the row out before the picture has loaded. */
const widthOf = (quality: string) => 22 + quality.length * 24;

/** A pet's grade, followed by its plus level if it has one: `<PetsQualityItem data={pet} />`. */
export class PetsQualityItem extends BaseItem<Pick<PetLook, "quality" | "qualityLvl">> {
  private row!: Layout;
  private quality!: Sprite;
  private level!: Label;

  override render() {
    return (
      <Layout
        ref={(row) => (this.row = row)}
        name="PetsQualityItem"
        type="row"
        spacing={-2}
        align="center"
        height={high}
      >
        <Sprite ref={(sprite) => (this.quality = sprite)} name="Quality" size={[high, high]} />
        <Caption ref={(label) => (this.level = label)} name="Level" color={0xffe680} active={false} />
      </Layout>
    );
  }

  override onData() {
    const { quality = "N", qualityLvl } = this.data;
    this.quality.src = getPetQualityImage(quality);
    this.quality.node.resize(widthOf(quality), high);
    this.level.string = qualityLvl ? `+${qualityLvl}` : "";
    this.level.node.active = Boolean(qualityLvl);
    this.row.refresh();
  }
}
