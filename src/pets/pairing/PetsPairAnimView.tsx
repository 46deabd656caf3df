/*
 * Plays the pairing scene and then hands over to the raising view. First onOpen places the two
 * figures on opposite sides and gives them their species; once the opening effect is over,
 * onEffectComplete runs the hearts, the walk and the wobble of the house in turn. The child in the
 * view's data plays no part until the end, when a copy of it is passed on.
 */
import { Dialog, PetFigure } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node, Sprite, tween } from "#engine";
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

/**
 * Both figures walk to this point, and the house takes its height from it (-90 - 24 = -114), so
 * they move together when it changes.
 */
const door = { x: 0, y: -90 };
const start = { x: 160, y: -340 };

/** Two parents walk into a little house; then their child is shown. */
export class PetsPairAnimView extends BaseView<"PetsPairAnimView"> {
  private house!: Node;
  private pet1!: PetFigure;
  private pet2!: PetFigure;
  private readonly hearts = [-50, 0, 50].map((x) => <Sprite src="image/pets/home/heart" x={x} opacity={0} />);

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
    // The first pet starts at the mirror image of start, x = -160, and the negative scaleX turns
    // it to face the other way.
    Object.assign(this.pet1.node, { x: -start.x, y: start.y, scaleX: -1 });
    Object.assign(this.pet2.node, start);
    this.pet1.data = { species: this.data.species1 };
    this.pet2.data = { species: this.data.species2 };
  }

  override async onEffectComplete() {
    for (const [index, heart] of this.hearts.entries()) {
      tween(heart)
        .set({ y: -200, scale: 0.3 })
        .delay(index * 0.15)
        .to(0.4, { y: -130, scale: 1, opacity: 255 }, "backOut")
        .to(0.4, { y: -60, opacity: 0 })
        .start();
    }
    // The last heart starts after 0.3 s and is gone at 1.1 s, so the first pet sets off while that
    // heart still fades.
    await this.after(0.9);
    await Promise.all([this.walkIn(this.pet1, 0), this.walkIn(this.pet2, 0.2)]);
    await tween(this.house)
      .to(0.2, { angle: -6 })
      .to(0.15, { angle: 5 })
      .to(0.15, { angle: -3 })
      .to(0.15, { angle: 2 })
      .to(0.1, { angle: 0 })
      .played();
    this.close();
    // The wait for opened matters, because the next line looks the view up to call showTip on it.
    await openView(ViewType.PetsCultivatingView, { ...deepClone(this.data.child), isPairGot: true }).opened;
    UIView._ins.getViewComponent<PetsCultivatingView>(ViewType.PetsCultivatingView)?.showTip();
  }

  /** Through the door, getting smaller. */
  private walkIn(figure: PetFigure, delay: number) {
    const { node } = figure;
    figure.loop("walk_02");
    // Half faded, a figure shows each of its parts through the others.
    tween(node)
      .delay(delay + 1.05)
      .to(0.15, { opacity: 0 })
      .start();
    // Multiplying by the current scaleX keeps its sign: the mirrored pet goes from -1 to -0.4 and
    // does not flip on the way. The fade above ends together with this walk, as 1.05 + 0.15 = 1.2.
    return tween(node)
      .delay(delay)
      .to(1.2, { ...door, scaleX: 0.4 * node.scaleX, scaleY: 0.4 })
      .played();
  }
}
