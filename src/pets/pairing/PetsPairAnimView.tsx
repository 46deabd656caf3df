import { Dialog, PetFigure } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node, Sprite, stopTweens, tween } from "#engine";
import type { PetsCultivatingView } from "../nursery/PetsCultivatingView.tsx";
import type { PetChildData } from "../wire.ts";

export interface PetPairAnimData {
  species1: number;
  species2: number;
  child: PetChildData;
}

declare module "#core/feature.ts" {
  interface Views {
    PetsPairAnimView: PetPairAnimData;
  }
}

const door = { x: 0, y: -90 };
const start = { x: 160, y: -340 };

/** Two parents walk into a little house; then their child is shown. */
export class PetsPairAnimView extends BaseView<"PetsPairAnimView"> {
  private house!: Node;
  private pet1!: PetFigure;
  private pet2!: PetFigure;
  private readonly hearts = [-50, 0, 50].map((x) => <Sprite src="image/pets/home/heart" x={x} />);

  override render() {
    this.house = <Sprite name="House" src="image/pets/pairing/house" anchor={[0.5, 0]} y={door.y - 24} />;
    return (
      <Dialog title="ui_pets09" width={680} height={900}>
        <Node size={[610, 750]} y={-40}>
          <Sprite src="image/pets/scenes/lane" />
          {this.house}
          <PetFigure ref={(figure) => (this.pet1 = figure)} name="Pet1" />
          <PetFigure ref={(figure) => (this.pet2 = figure)} name="Pet2" />
          {this.hearts}
        </Node>
      </Dialog>
    );
  }

  override onOpen() {
    this.house.angle = 0;
    for (const heart of this.hearts) heart.opacity = 0;
    Object.assign(this.pet1.node, { x: -start.x, y: start.y, opacity: 255, scaleX: -1, scaleY: 1 });
    Object.assign(this.pet2.node, { ...start, opacity: 255, scaleX: 1, scaleY: 1 });
    this.pet1.data = { species: this.data.species1 };
    this.pet2.data = { species: this.data.species2 };
  }

  override onEffectComplete() {
    for (const [index, heart] of this.hearts.entries()) {
      tween(heart)
        .set({ y: -200, scale: 0.3 })
        .delay(index * 0.15)
        .to(0.4, { y: -130, scale: 1, opacity: 255 }, "backOut")
        .to(0.4, { y: -60, opacity: 0 })
        .start();
    }
    tween(this.house)
      .delay(0.9)
      .call(() => this.walk())
      .start();
  }

  override onClose() {
    for (const node of [this.house, this.pet1.node, this.pet2.node, ...this.hearts]) stopTweens(node);
  }

  private walk() {
    const inside = { ...door, scaleY: 0.4, opacity: 0 };
    this.pet1.loop("walk_02");
    this.pet2.loop("walk_02");
    tween(this.pet1.node)
      .to(1.2, { ...inside, scaleX: -0.4 })
      .start();
    tween(this.pet2.node)
      .delay(0.2)
      .to(1.2, { ...inside, scaleX: 0.4 })
      .call(() => this.shake())
      .start();
  }

  private shake() {
    tween(this.house)
      .to(0.2, { angle: -6 })
      .to(0.15, { angle: 5 })
      .to(0.15, { angle: -3 })
      .to(0.15, { angle: 2 })
      .to(0.1, { angle: 0 })
      .call(() => this.showChild())
      .start();
  }

  private showChild() {
    this.hide();
    const home = ViewType.PetsCultivatingView;
    const openCall = () => UIView._ins.getViewComponent<PetsCultivatingView>(home)?.showTip();
    openView(home, { ...deepClone(this.data.child), isPairGot: true }, { openCall });
  }
}
