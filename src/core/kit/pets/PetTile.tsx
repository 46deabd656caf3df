import { Sprite } from "#engine";
import { BaseItem } from "../../view/BaseItem.ts";
import { PetsQualityItem } from "./PetsQualityItem.tsx";
import { getPetImage, getPetQualityBgImage, type PetLook, speciesOf } from "./petPictures.ts";

/**
 * A pet's picture in the frame of its grade, with the grade's badge: `<PetTile data={pet} scale={0.6} />`. It is 200 x
 * 240, and the lowest 50 are free for a name or a score. Without a species it shows a placeholder.
 */
export class PetTile extends BaseItem<PetLook> {
  /** False for a tile too small for its badge to be read. Set it before `data`. */
  hasBadge = true;
  frame!: Sprite;
  icon!: Sprite;
  private badge!: PetsQualityItem;

  override render() {
    return (
      <Sprite ref={(frame) => (this.frame = frame)} name="QualityBg" size={[200, 240]}>
        <Sprite ref={(icon) => (this.icon = icon)} name="Icon" fit={[170, 170]} y={14} />
        <PetsQualityItem ref={(badge) => (this.badge = badge)} anchor={[0, 0.5]} x={-100} y={98} scale={0.9} />
      </Sprite>
    );
  }

  override onData() {
    const species = speciesOf(this.data);
    const quality = species ? this.data.quality : undefined;
    this.frame.src = quality ? getPetQualityBgImage(quality) : "image/comPet/petNew/viewIcon/bg_petItem";
    this.icon.src = getPetImage(species, quality);
    this.badge.node.active = this.hasBadge && Boolean(quality);
    if (quality) this.badge.data = this.data;
  }
}
