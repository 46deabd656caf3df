/*
 * Draws the pet on its podium with name, grade badge and round buttons, and reports browsing and
 * locking to its owner through callbacks. Renaming, raising the grade and help open their own
 * views from here. `onData` sets everything that depends on the pet, including which buttons apply
 * in the recycle bin. `celebrate` plays the level-up effect and has to follow the assignment of
 * data, which switches that effect off.
 */
import { Caption, colours, Dot, Fit, IconButton, PetFigure, PetsQualityItem, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, type Label, Node, Skeleton, Sprite, use } from "#engine";
import type { ListedPet } from "../model/PetsProxy.ts";
import { RoundButton } from "./parts.tsx";

/** The pet on its podium, with its name and the buttons around it. */
export class PetStage extends BaseItem<ListedPet> {
  /**
   * Replaced by the owner. The empty defaults let the stage work without one, and the arrow and
   * lock buttons look the callbacks up at the tap, so they may be set after rendering.
   */
  onBrowse: (step: 1 | -1) => void = () => {};
  onLock: () => void = () => {};
  private figure!: PetFigure;
  private quality!: PetsQualityItem;
  private nameLabel!: Label;
  private rename!: Button;
  private lock!: Button;
  private lockIcon!: Sprite;
  /**
   * Holds the button and its dot together, so hiding this node hides both.
   */
  private upgrade!: Node;
  private arrows: Node[] = [];
  private dot!: Dot;
  private effect!: Skeleton;

  override render() {
    // `step` is direction, side and mirroring in one: -1 puts the arrow at x = -316 and flips the
    // picture, 1 puts it at 316 unflipped.
    const arrow = (name: string, step: 1 | -1) => (
      <Node
        name={name}
        size={[90, 90]}
        x={step * 316}
        y={0}
        components={[use(Button, { onClick: () => this.onBrowse(step) })]}
      >
        <Sprite src="image/pets/details/next" scaleX={step} />
      </Node>
    );
    this.arrows = [arrow("BtnLeft", -1), arrow("BtnRight", 1)];
    this.upgrade = (
      <Node x={270} y={-140}>
        <TextButton
          name="BtnUpQuality"
          text="ui_pets405"
          colour="orange"
          isSmall
          size={[176, 72]}
          onClick={() => openView(ViewType.PetUpQualityView, this.data)}
        />
        <Dot ref={(dot) => (this.dot = dot)} x={76} y={28} />
      </Node>
    );
    // The figure is looked up at the tap, so this can be built before the `ref` below has filled
    // the field.
    const greet = use(Button, { sound: SoundType.pet_1_child, onClick: () => this.figure.play("win_01") });
    return (
      <Node size={[750, 390]}>
        <Sprite src="image/pets/details/meadow" anchor={[0.5, 0]} y={-250} />
        <Sprite src="image/pets/home/podium" y={-76} scale={0.7} />
        <PetFigure ref={(figure) => (this.figure = figure)} y={-68} scale={1.2} components={[greet]} />
        <Skeleton ref={(effect) => (this.effect = effect)} name="LevelUpEffect" src="spine/builds/upgrade" y={-68} />
        <PetsQualityItem ref={(badge) => (this.quality = badge)} x={-190} y={130} scale={1.2} />
        <Sprite src="image/kit/pill" size={[250, 54]} x={-20} y={-150}>
          <Caption
            ref={(label) => (this.nameLabel = label)}
            name="PetName"
            outlineColor={colours.pillEdge}
            components={[use(Fit, { width: 210 })]}
          />
        </Sprite>
        <RoundButton
          ref={(button) => (this.rename = button)}
          name="BtnRename"
          icon="image/pets/details/rename"
          x={128}
          y={-150}
          scale={0.85}
          onClick={() => openView(ViewType.PetsManagerChangeNameView, this.data)}
        />
        <RoundButton
          name="BtnLock"
          icon=""
          ref={(button) => (this.lock = button)}
          iconRef={(icon) => (this.lockIcon = icon)}
          x={-316}
          y={-140}
          onClick={() => this.onLock()}
        />
        <IconButton kind="info" name="BtnHelp" x={316} y={130} onClick={() => openView(ViewType.PetHelpView)} />
        {this.arrows}
        {this.upgrade}
      </Node>
    );
  }

  /** False when there is no other pet to go on to. */
  set isBrowsable(isBrowsable: boolean) {
    // Hides or shows both arrows; the owner sets it after each change of pet, since the list may
    // have shrunk.
    for (const arrow of this.arrows) arrow.active = isBrowsable;
  }

  override onData() {
    const { species, quality, name, lock, dot, trainNext, isRecycle } = this.data;
    // An effect still running belongs to the previous record, so it is cut off when the data
    // changes, for instance when browsing during a celebration.
    this.effect.node.active = false;
    this.figure.data = { species, quality, isYoung: true };
    this.quality.data = this.data;
    this.nameLabel.string = name;
    // A pet in the bin can't be renamed; the button keeps its place but does not react.
    this.rename.interactable = !isRecycle;
    // The lock state is made the subject of the button, so it changes along with the state that a
    // tap would toggle.
    this.lock.node.subject = lock;
    // `lock` is a number; anything above 0 counts as locked. The button is rendered with an empty
    // icon because the picture is known only here.
    this.lockIcon.src = `image/comPet/petNew/infoIcon/${lock > 0 ? "lock" : "unlock"}`;
    // The first entry of `trainNext` is the next quality. When it is empty there is no further
    // grade, and the button goes; it also goes in the bin.
    this.upgrade.active = Boolean(trainNext[0]) && !isRecycle;
    this.dot.count = dot > 0;
  }

  celebrate() {
    const { effect } = this;
    effect.node.active = true;
    // The node is switched off again when the animation ends, so the last frame does not stay over
    // the pet.
    effect.play("buildingupgrade", { onEnd: () => (effect.node.active = false) });
    this.figure.play("win_01");
    SoundManager._ins.playEffect(SoundType.card_level_up);
  }
}
