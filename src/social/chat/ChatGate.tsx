/*
 * Previews the chat on a panel that is also the way into it. The lines and the invitation read
 * `LoginData.worldChatMsg` again on each refresh event, so they hold no messages of their own. A
 * tap looks at the same previews to choose between the private, guild and world channels.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, Dot, Fit, Follow, Line } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { endFinger } from "#core/view/hands.ts";
import { Button, Component, type Label, Node, RichText, Sprite, use } from "#engine";
import { ChatProxy } from "./ChatProxy.ts";
import { previewText } from "./previewText.ts";
import { Channel } from "./wireKinds.ts";

/**
 * The world channel has no entry; `GateLine` falls back to its name.
 */
const channelNames: Partial<Record<Channel, TextKey>> = {
  [Channel.guild]: "ui_main29",
  [Channel.private]: "ui_chat26",
};

/** The preview line of an index: the channel's badge and the text. */
function GateLine({ index, y }: { index: number; y: number }) {
  let badge!: Sprite;
  let channel!: Label;
  let words!: RichText;
  const line = (
    <Node name={`Line${index}`}>
      <Sprite ref={(sprite) => (badge = sprite)} src="image/main/main_chat_bg1" x={-134}>
        <Caption ref={(label) => (channel = label)} fontSize={22} outlineWidth={2} />
      </Sprite>
      <RichText
        ref={(label) => (words = label)}
        x={-96}
        anchor={[0, 0.5]}
        fontSize={22}
        align="left"
        components={[use(Fit, { width: 316 })]}
      />
    </Node>
  );
  // Previews are appended at the end, so index 0, the upper line, is the older of two. With a
  // single message only the upper line shows.
  const run = () => {
    const record = LoginData.worldChatMsg[index];
    line.active = Boolean(record);
    if (!record) return;
    // A record without a channel type counts as a world message.
    const chatType = record.chatType || Channel.world;
    badge.src = `image/main/main_chat_bg${chatType}`;
    channel.text = channelNames[chatType] ?? "ui_main28";
    words.string = previewText(record);
  };
  // The follower sits on the outer node, which stays active while `line` is hidden, so a later
  // event can show the line again.
  const events = [EventConst.RefreshChatGate, EventConst.RefreshPlayerNotes];
  return (
    <Node y={y} components={[use(Follow, { events, run })]}>
      {line}
    </Node>
  );
}

/** Stands in for the lines while nobody has written yet. */
function Invitation() {
  const words = <Line text="chat_gate_empty" x={-160} anchor={[0, 0.5]} fontSize={24} color={0xffffff} />;
  const run = () => {
    words.active = !LoginData.worldChatMsg.length;
  };
  return <Node components={[use(Follow, { events: [EventConst.RefreshChatGate], run })]}>{words}</Node>;
}

/** The two newest chat lines. A tap opens the channel that needs the player most. */
export class ChatGate extends Component {
  /** A screen may bind its own way into the chat. */
  onClick = () => this.onChatBtnClick();

  override render() {
    // Looks up `onClick` at the time of the tap, so a screen can replace it after rendering.
    const button = use(Button, { onClick: () => this.onClick(), pressedScale: 0.97 });
    return (
      <Sprite name="ChatGate" src="image/main/main_chat_panel" size={[470, 80]} components={[button]}>
        <Sprite src="image/main/main_chat" x={-200} />
        <Invitation />
        <GateLine index={0} y={17} />
        <GateLine index={1} y={-17} />
        <Dot badge="chat" x={-222} y={28} />
      </Sprite>
    );
  }

  /**
   * A private line wins over a guild line, whichever is newer, and without either the world
   * channel opens. Only lines still among the previews count.
   */
  onChatBtnClick() {
    const lineOf = (channel: Channel) => LoginData.worldChatMsg.find(({ chatType }) => chatType === channel);
    const privateLine = lineOf(Channel.private);
    if (privateLine) {
      // The index is looked up when the callback runs, not at the tap, because the list may have
      // changed in between.
      const opened = () =>
        EventCenter.dispatchEvent(EventConst.ChatSelectPrivateItem, ChatProxy.getPrivateItemId(privateLine.uid));
      DataProxy.gotoAimNew("chat", { opened });
    } else DataProxy.gotoAimNew(lineOf(Channel.guild) ? "chat_guild" : "chat");
    endFinger();
  }
}
