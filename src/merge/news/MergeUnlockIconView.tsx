/*
 * Shows an enlarged item with its title and description, then lets it fly to its cell. `onOpen`
 * fills the two nodes that `frame` creates, and `NewsPopUp` runs the rest.
 */
import { Caption, Fit, Rays, TextButton } from "#core/kit/index.ts";
import { Node, Sprite, use, type Vec2 } from "#engine";
import { itemPicture, MergeProxy } from "../model/MergeProxy.ts";
import type { MergeItem } from "../rules/types.ts";
import { NewsPopUp } from "./NewsPopUp.tsx";

declare module "#core/feature.ts" {
  interface Views {
    /** `pos` is the item's place on the stage. */
    MergeUnlockIconView: MergeItem & { pos: Vec2 };
  }
}

/** An item that the player sees for the first time. */
export class MergeUnlockIconView extends NewsPopUp<"MergeUnlockIconView"> {
  override render() {
    return this.frame("mergeDes194");
  }

  override onOpen() {
    // An item without an atlas entry still gets its picture, with empty texts.
    const { title = "", des = "" } = MergeProxy.getSelectTipInfo(this.data) ?? {};
    // `onInitComplelte` reads this scale as the end size of its opening tween, and `leave` shrinks
    // it from 2.4 to 1.
    this.subject.scale = 2.4;
    this.subject.add(<Sprite src={itemPicture(this.data)} />);
    this.decoration.add(
      <Node>
        <Rays side={520} y={90} />
        <Caption name="Name" string={title} y={-110} fontSize={52} />
        <Caption name="Description" string={des} y={-200} fontSize={30} components={[use(Fit, { width: 680 })]} />
        <TextButton name="BtnClose" text="ui_main9" y={-360} onClick={() => this.goOn()} />
      </Node>,
    );
  }

  protected override leave() {
    this.flyTo(this.data.pos, 1);
  }
}
