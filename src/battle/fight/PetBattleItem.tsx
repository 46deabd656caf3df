/*
 * Shows one pet with its marks and plays its fight animations. Setting the data fills the figure,
 * the grade and the nature; the act methods then pick the clip that matches the pet's side. The
 * marks may be moved to another parent: their refs stay valid, so later data still reaches them,
 * but they no longer follow this node.
 */
import { PetFigure, PetsQualityItem } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite } from "#engine";
import { PetNewCtl } from "#pets/PetNewCtl.ts";
import type { BattlePet } from "./wire.ts";

/** A fighting pet with its grade and nature. The own side's pets face away. */
export class PetBattleItem extends BaseItem<BattlePet & { isSelf: boolean }> {
  /** The grade and the nature. Its side lifts them above all its pets. */
  marks!: Node;
  private figure!: PetFigure;
  private badge!: PetsQualityItem;
  private nature!: Sprite;

  override render() {
    return (
      <Node name="PetBattleItem">
        <PetFigure ref={(figure) => (this.figure = figure)} scale={0.66} />
        <Node name="Marks" ref={(marks) => (this.marks = marks)}>
          <PetsQualityItem ref={(badge) => (this.badge = badge)} anchor={[0, 0.5]} scale={0.64} x={-38} y={-12} />
          <Sprite name="NatureNode" ref={(mark) => (this.nature = mark)} fit={[34, 34]} x={-52} y={-12} />
        </Node>
      </Node>
    );
  }

  /**
   * The suffix of the clip names: the own side's idle clip is idle_02, the other side's idle_01.
   */
  private get facing() {
    return this.data.isSelf ? "02" : "01";
  }

  override onData() {
    this.figure.data = { ...this.data, clip: `idle_${this.facing}` };
    this.badge.data = this.data;
    PetNewCtl.setNewNature(this.nature, null, this.data.nature);
  }

  actAttack() {
    this.figure.play(`attack_${this.facing}`);
  }

  actPetsWin() {
    this.figure.loop(`win_${this.facing}`);
  }

  actPetsLost() {
    this.figure.skeleton.play(`lose_${this.facing}`);
  }
}
