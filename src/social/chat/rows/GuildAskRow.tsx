/*
 * Draws a request to the guild as a panel with a picture, a title and either a button or a state
 * text. A subclass supplies `look`, which turns the record into an `AskLook`; `onData` calls it
 * and builds the panel's content anew from the result. The row's height is fixed in `render`, so
 * `onData` does not set it.
 */
import { type ButtonColour, Caption, colours, Line, Name, pointsOut, TextButton, Tile } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Node, Sprite } from "#engine";
import { isOwnMessage } from "../ChatProxy.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowName, MsgCommon } from "./MsgCommon.tsx";

const [width, height] = [424, 172];
const buttonPlace = { x: 134, y: -40 };

export interface AskButton {
  text: TextKey;
  colour: ButtonColour;
  /** Without it the button is disabled. */
  onClick?: () => void;
  refusal?: TextKey;
}

export interface AskLook {
  icon: string;
  /** How many are wanted, if that is said. */
  count?: number;
  title: string;
  /** How many the player has, if that is said. */
  held?: number;
  /** A button, or the text key of the request's state. */
  action: AskButton | TextKey;
}

/**
 * The handler is kept out of the spread, since the button gets a wrapper instead and is enabled by
 * whether a handler exists. The other fields, `refusal` included, go to the `TextButton`
 * unchanged.
 */
const renderButton = ({ onClick, ...button }: AskButton) => (
  <TextButton
    name="BtnAnswer"
    {...button}
    isSmall
    size={[128, 64]}
    {...buttonPlace}
    ref={(button) => (button.interactable = Boolean(onClick))}
    onClick={() => onClick?.()}
  />
);

/** The base of the rows in which a member asks the guild for something. */
export abstract class GuildAskRow extends ChatBaseItem {
  private panel!: Sprite;
  private readonly card = pointsOut();

  protected abstract look(isOwn: boolean): AskLook;

  override render() {
    return (
      <Node name="GuildAskRow" anchor={[0.5, 1]} size={[rowWidth, belowName + height]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} hasSender />
        <Sprite
          ref={(panel) => (this.panel = panel)}
          size={[width, height]}
          y={-belowName - height / 2}
          components={[this.card]}
        />
      </Node>
    );
  }

  protected onData() {
    const { panel } = this;
    const isOwn = isOwnMessage(this.data);
    const { icon, count, title, held, action } = this.look(isOwn);
    // The tile's right edge is at -142 + 108 / 2 = -88, so the texts begin 12 to the right of it.
    const left = { x: -76, anchor: [0, 0.5] as [number, number] };
    this.card.enabled = typeof action !== "string";
    panel.src = isOwn ? "image/kit/row_green" : "image/kit/row";
    // Puts the panel's outer edge at 184 on the sender's side: 184 - 424 / 2 = -28, so an own
    // panel is centred at -28 and reaches from -240 to 184.
    panel.node.x = (isOwn ? 1 : -1) * (184 - width / 2);
    panel.node.removeChildren();
    panel.node.add(
      <Node>
        <Tile src={icon} colour="orange" size={[108, 108]} share={0.85} x={-142} y={2}>
          {count !== undefined && <Caption string={`x${count}`} fontSize={26} anchor={[1, 0.5]} x={48} y={-34} />}
        </Tile>
        <Line text="guild171" fontSize={22} {...left} y={54} />
        <Name name="Wanted" string={title} fontSize={28} {...left} y={18} />
        {held !== undefined && <Line name="Held" text="guild96" values={{ 1: held }} fontSize={22} {...left} y={-38} />}
        {typeof action === "string" ? (
          <Name name="Status" text={action} fontSize={28} color={colours.soft} {...buttonPlace} />
        ) : (
          renderButton(action)
        )}
      </Node>,
    );
  }

  /**
   * Runs `look` again, so counts and button are worked out anew; the time line and the head are
   * not redrawn.
   */
  override refreshChatHelp() {
    this.onData();
  }
}
