import { Node, Skeleton } from "#engine";
import { BaseItem } from "../../view/BaseItem.ts";
import { getPetChildSpine, getPetSpine, type PetLook, speciesOf } from "./petPictures.ts";

/** Clips that end in "01" face the player, those in "02" face away. A puppy has only "animation" and "win_01". */
export type PetClip = `${"idle" | "walk" | "win" | "attack" | "lose"}_0${1 | 2}` | "animation";

export interface PetFigureData extends PetLook {
  /** Draws the sitting puppy. */
  isYoung?: boolean;
  /** What it loops; idling towards the player unless given. */
  clip?: PetClip;
}

/**
 * An animated pet in the outfit of its grade: `<PetFigure data={pet} />`. It is about 220 wide and high, stands on its
 * origin and looks to the left; a negative `scaleX` turns it. Leave `quality` out while the grade is still a secret.
 */
export class PetFigure extends BaseItem<PetFigureData> {
  skeleton!: Skeleton;
  private looped: PetClip = "idle_01";

  override render() {
    return (
      <Node name="PetFigure" size={[220, 220]} anchor={[0.5, 0]}>
        <Skeleton ref={(skeleton) => (this.skeleton = skeleton)} name="PetSpine" />
      </Node>
    );
  }

  override onData() {
    const { quality = "", isYoung, clip = isYoung ? "animation" : "idle_01" } = this.data;
    const species = speciesOf(this.data);
    this.skeleton.src = species ? (isYoung ? getPetChildSpine : getPetSpine)(species) : "";
    this.skeleton.skin = quality;
    this.loop(clip);
  }

  /** Goes on undisturbed if the clip is already playing. */
  loop(clip: PetClip) {
    this.looped = clip;
    this.skeleton.animation = clip;
  }

  /** Plays a clip once, then returns to the looped one. */
  play(clip: PetClip) {
    this.skeleton.play(clip, { next: this.looped });
  }
}
