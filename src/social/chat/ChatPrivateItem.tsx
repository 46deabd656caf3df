/*
 * Draws a conversation as a selectable tab with head, name and dot. New data and changed player
 * notes both go through `onData`, while `onSelected` switches the look and the button that asks
 * for the menu.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { ComHead, colours, Dot, Fit, Follow } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ListItem } from "#core/view/List.ts";
import { Button, fill, Label, Node, Sprite, use } from "#engine";
import { shortName } from "./previewText.ts";
import type { PrivateChatEntry } from "./wire.ts";

export const tabImage = (isSelected: boolean) =>
  isSelected ? "image/chat/ui/chat_toggle_check" : "image/chat/ui/chat_toggle_uncheck";

/** A private conversation in the list. A tap on the selected one asks for its menu. */
export class ChatPrivateItem extends ListItem<PrivateChatEntry> {
  private ground!: Sprite;
  private head!: ComHead;
  private nameLabel!: Label;
  private dot!: Dot;
  private menuButton!: Node;

  override render() {
    // The event can arrive before the row has been given a conversation, hence the check.
    const remarks = use(Follow, { events: [EventConst.RefreshPlayerNotes], run: () => this.data && this.onData() });
    const menu = use(Button, { onClick: () => this.askForMenu(), pressedScale: 1 });
    return (
      <Sprite ref={(sprite) => (this.ground = sprite)} src={tabImage(false)} size={[128, 140]} components={[remarks]}>
        <ComHead ref={(head) => (this.head = head)} y={18} scale={0.72} />
        <Label
          ref={(label) => (this.nameLabel = label)}
          y={-40}
          fontSize={22}
          components={[use(Fit, { width: 112 })]}
        />
        <Dot ref={(dot) => (this.dot = dot)} x={44} y={50} />
        <Node name="BtnMenu" ref={(node) => (this.menuButton = node)} margins={fill} components={[menu]} />
      </Sprite>
    );
  }

  override onData() {
    const { headImg, nowAvatarFrame, dot } = this.data;
    // Without a uid the head leaves taps to the row.
    this.head.data = { uid: 0, headImg, nowAvatarFrame };
    this.nameLabel.string = shortName(this.data, 8);
    // The dot learns only whether the count is above zero, not the number.
    this.dot.count = dot > 0;
  }

  override onSelected() {
    this.ground.src = tabImage(this.selected);
    this.nameLabel.color = this.selected ? colours.white : colours.tab;
    // The button covers the whole row. It has to be off while the row is not selected, or it would
    // take the tap that selects it.
    this.menuButton.active = this.selected;
  }

  private askForMenu() {
    // The position is given in world coordinates, so the receiver can place the menu under a
    // different parent node.
    EventCenter.dispatchEvent(EventConst.ChatShowPrivateNode, { id: this.data.uid, worldVec: this.node.toWorld() });
  }
}
