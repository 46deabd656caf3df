/*
 * Builds the column of activity buttons and keeps their red dots and the little pets' locked look
 * up to date. Each button is registered in `dots` with the indices of the model's `petDot` that
 * concern it, and `refresh` goes through that map whenever the red-point event comes. Folding only
 * switches the button layout off and turns the arrow; the dots go on being updated meanwhile.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dot, Follow, HudButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";
import { Button, Component, Label, Layout, Node, Sprite, use } from "#engine";
import { showPetBoxView } from "../box/feature.ts";
import { openLittlePets } from "../little/feature.ts";
import { pet } from "../model/PetsProxy.ts";
import { Path } from "../model/pictures.ts";
import { showLottery } from "../wheel/feature.ts";
import { PetDot } from "../wire.ts";
import { KeyCount } from "./pills.tsx";

/**
 * `icon` names a picture, while the two colours are label properties and are copied onto the label
 * under these very names.
 */
const littlePetLooks = {
  open: { icon: "btn_little_pet", color: 0xffffff, outlineColor: 0x853f1d },
  locked: { icon: "btn_little_pet_lock2", color: 0xbcbcbc, outlineColor: 0x795e5e },
};

/**
 * The little pets depend on the merge feature, not on the pet feature that the home belongs to.
 */
const hasLittlePets = () => DataProxy.isUnlockFeature(FeatureType.merge);

/** The home's buttons to the pet activities; an arrow folds them away. */
export class ActivityColumn extends Component {
  private buttons!: Node;
  private arrow!: Node;
  private littleIcon!: Sprite;
  private littleLabel!: Label;
  /**
   * For each dot, the indices in `petDot` that light it.
   */
  private readonly dots = new Map<Dot, number[]>();

  override render() {
    // Makes a button and registers its dot. One value among the given indices is enough to light
    // it: the wheel's dot comes on for the wheel, for its invites or for trips. The rank button
    // names no index, and `some` on an empty list is false, so its dot stays off.
    const entry = (name: string, text: TextKey, onClick: () => void, ...dots: number[]) => {
      const button = <HudButton name={name} icon={`${Path}main/${name}`} text={text} onClick={onClick} />;
      button.add(<Dot ref={(dot) => this.dots.set(dot, dots)} x={34} y={44} />);
      return button;
    };
    const box = entry("btn_box", "ui_sign10", showPetBoxView, PetDot.box);
    box.add(<KeyCount />);
    const little = entry("btn_little_pet", "ui_petLittlePets", openLittlePets, PetDot.littlePets);
    // These two lookups rely on how `HudButton` is built: a node named "Icon" that has a sprite,
    // and a label on one of its direct children. The `!` only quiets the types, so a change there
    // would show up as an error at run time.
    this.littleIcon = little.find("Icon")!.getComponent(Sprite)!;
    this.littleLabel = little.children.flatMap((child) => child.getComponent(Label) ?? [])[0]!;
    this.buttons = (
      <Layout name="Activities" type="column" align="center" anchor={[0.5, 1]} y={-34} scale={0.82}>
        {box}
        {entry(
          "btn_book",
          "ui_pets383",
          () => openWithReply(ServerMsg.pet_book_show, ViewType.PetsDexView),
          PetDot.index,
        )}
        {entry("btn_wheel", "ui_pets212", showLottery, PetDot.wheel, PetDot.wheelInvites, PetDot.trips)}
        {little}
        {entry("btn_rank", "ui_rank1", () => services.showRankPetView?.("pet"))}
      </Layout>
    );
    this.arrow = <Sprite src="image/pets/home/fold" y={2} scaleY={-1} />;
    // The lock look of the little pets has no event of its own here; it is brought up to date
    // together with the dots.
    const events = [EventConst.RefreshRedPoint];
    return (
      <Node components={[use(Follow, { events, run: () => this.refresh() })]}>
        {this.buttons}
        <Sprite
          name="BtnFold"
          src="image/kit/pill"
          size={[84, 50]}
          components={[use(Button, { onClick: () => this.toggle() })]}
        >
          {this.arrow}
        </Sprite>
      </Node>
    );
  }

  refresh() {
    const { petDot } = pet.Data;
    for (const [dot, indices] of this.dots) dot.count = indices.some((index) => petDot[index]);
    // Takes `icon` out, so that `look` holds just the two colours and the assignment below writes
    // nothing else to the label.
    const { icon, ...look } = hasLittlePets() ? littlePetLooks.open : littlePetLooks.locked;
    this.littleIcon.src = `${Path}main/${icon}`;
    Object.assign(this.littleLabel, look);
  }

  /**
   * The arrow is at scaleY -1 while the buttons are shown and at 1 while they are folded. `render`
   * starts with -1, which fits the buttons being active at first.
   */
  private toggle() {
    this.buttons.active = !this.buttons.active;
    this.arrow.scaleY = this.buttons.active ? -1 : 1;
  }
}
