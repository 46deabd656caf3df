/*
 * Shows the selected channel's messages above an input bar that grows to uncover an emoji panel.
 * While the component is enabled, chat events reach it through `handlers` and become calls on the
 * list, which add, redraw or reread records. `records` follows `chat.selecteData`, so a channel
 * has to be selected before `showMsgContent` is called. Typed text goes from the field to
 * `sendText` and stays in the field until the callback, or a later reread of the channel, confirms
 * it.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Caption, colours, Fit, Ground, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import {
  Button,
  Component,
  clock,
  EditBox,
  fill,
  type Label,
  Mask,
  Node,
  Sprite,
  stopTweens,
  tween,
  use,
  Widget,
} from "#engine";
import { guild } from "#guild/guild.ts";
import { ChatBaseList } from "./ChatBaseList.tsx";
import { ChatEmojiItem } from "./ChatEmojiItem.tsx";
import { chat, isOwnMessage, textOfMessage } from "./ChatProxy.ts";
import { emojiNotation, emojiToken } from "./emoji.ts";
import { openHornShop, sendText } from "./send.ts";
import type { ChatMsgRecord } from "./wire.ts";
import { Channel, longestMessage } from "./wireKinds.ts";

/**
 * The closed bar is 90 high. An open panel adds 200, which makes 290.
 */
const barHeight = 90;
const panelHeight = 200;
const slideSeconds = 0.3;
/** Within so many milliseconds after a message, an impatient second tap was not meant to send the emptied field. */
const secondTap = 2000;

/** The messages of the selected channel with the input bar below them. It needs a width of 570 or more. */
export class ChatComponent extends Component {
  /** Whether the guild channel gets a button to ask for jigsaw pieces. */
  hasJigsawButton = false;
  list!: ChatBaseList;
  private listArea!: Node;
  private bottom!: Node;
  private mask!: Node;
  private emojiPanel!: Node;
  private field!: EditBox;
  /**
   * Kept as a field because `initJigsawBtn` moves the left margin later. At a width of 570 the
   * input gets 570 - 95 - 125 = 350.
   */
  private readonly fieldPlace = use(Widget, { margins: { left: 95, right: 125 } });
  private hornButton!: Node;
  private hornCount!: Label;
  private jigsawButton!: Node;
  /**
   * Remembered because `fitList` sets all margins anew whenever the bar changes its height.
   */
  private reserved = 0;
  /** The text that was sent last, until the server has confirmed it. */
  private unconfirmed = "";
  /**
   * Starts at minus infinity so that no tap counts as a second tap before the field has first been
   * emptied.
   */
  private emptiedAt = Number.NEGATIVE_INFINITY;

  /**
   * The methods are listed unbound, so `onEvents` and `offEvents` get the component along with
   * this same object.
   */
  private readonly handlers: Handlers = {
    [EventConst.ChatWorldMsg]: this.addChatMsg,
    [EventConst.ChatWorldMsgRefresh]: this.refreshChatMsg,
    [EventConst.ChatEmojiSelect]: this.addEmoji,
    [EventConst.RefreshChatHorn]: this.showHorns,
    [EventConst.RefreshChat]: this.renew,
    [EventConst.RefreshGuildChatHelp]: this.refreshHelpList,
  };

  /**
   * The closer lies over the list but below the bar. With the panel open, a tap on the messages
   * closes it, while the field and the emoji can still be tapped.
   */
  override render() {
    const closer = use(Button, { onClick: () => this.bottomMaskClick(), sound: null, pressedScale: 1 });
    this.bottom = (
      <Node name="Bottom" height={barHeight} margins={{ left: 0, right: 0, bottom: 0 }} components={[use(Mask)]}>
        {this.renderBar()}
        <Node margins={{ centerX: 0, bottom: 0 }}>
          <Sprite
            name="EmojiPanel"
            ref={({ node }) => (this.emojiPanel = node)}
            src="image/kit/dialog_field"
            size={[566, 190]}
          >
            {Array.from({ length: chat.emojiLength }, (_, emoji) => (
              <ChatEmojiItem emoji={emoji} />
            ))}
          </Sprite>
        </Node>
      </Node>
    );
    // A slide changes the bar's height step by step, and the list has to give way at each step,
    // not just at the end.
    this.bottom.resized.on(() => this.fitList());
    return (
      <Node name="ChatComponent" size={[570, 800]}>
        <Node ref={(node) => (this.listArea = node)} margins={{ ...fill, bottom: barHeight }}>
          <Ground src="image/kit/dialog_field" />
          <ChatBaseList ref={(list) => (this.list = list)} margins={{ ...fill, top: 6, bottom: 6 }} />
        </Node>
        <Node name="BottomMask" ref={(node) => (this.mask = node)} margins={fill} components={[closer]} />
        {this.bottom}
      </Node>
    );
  }

  /**
   * The horn and jigsaw buttons share one slot of 90, as `initJigsawBtn` shows at most one of
   * them. The emoji button lies over the right end of the input, where the text field leaves 54
   * free.
   */
  private renderBar() {
    const tap = (onClick: () => void) => [use(Button, { onClick })];
    return (
      <Node height={barHeight} margins={{ left: 0, right: 0, top: 4 }}>
        <Node size={[90, 84]} margins={{ left: 0 }}>
          <Node name="BtnHorn" ref={(node) => (this.hornButton = node)} size={[90, 84]} components={tap(openHornShop)}>
            <Sprite src="image/comIcon/comIcon_horn" y={8} fit={[60, 60]} />
            <Sprite src="image/kit/btn_plus" x={28} y={20} fit={[30, 30]} />
            <Caption
              ref={(label) => (this.hornCount = label)}
              y={-24}
              fontSize={24}
              components={[use(Fit, { width: 86 })]}
            />
          </Node>
          <Sprite
            name="BtnJigsaw"
            ref={({ node }) => (this.jigsawButton = node)}
            src="image/chat/btn_ask"
            components={tap(() => openView(ViewType.GuildJigsawAskView))}
          />
        </Node>
        <Sprite src="image/kit/input" size={[350, 72]} components={[this.fieldPlace]}>
          <EditBox
            name="Input"
            ref={(field) => (this.field = field)}
            size={[282, 72]}
            margins={{ left: 14, right: 54 }}
            placeholder="guild187"
            maxLength={longestMessage}
            notation={emojiNotation}
            color={colours.text}
            placeholderColor={colours.soft}
            onEnter={() => this.field.string && this.sendBtnClick()}
          />
        </Sprite>
        <Node name="BtnEmoji" size={[56, 72]} margins={{ right: 125 }} components={tap(() => this.emojiBtnClick())}>
          <Sprite src="image/chat/chat_emoji_0" fit={[44, 44]} />
        </Node>
        <TextButton
          name="BtnSend"
          text="guild116"
          isSmall
          size={[118, 72]}
          margins={{ right: 0 }}
          onClick={() => this.sendBtnClick()}
        />
      </Node>
    );
  }

  /**
   * A slide may have been cut short when the component was disabled. Its tweens are stopped first,
   * since they would otherwise overwrite the closed state that is set here.
   */
  override onEnable() {
    for (const node of [this.bottom, this.emojiPanel]) stopTweens(node);
    this.bottom.height = barHeight;
    this.mask.active = false;
    this.emojiPanel.active = false;
    this.emojiPanel.y = -panelHeight / 2;
    EventCenter.onEvents(this.handlers, this);
    this.showHorns();
    this.initJigsawBtn();
  }

  /**
   * Messages that arrive from now on are not added to the list. Enabling refreshes only the bar,
   * so the host has to call `showMsgContent` or `renew` to catch up.
   */
  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  /** Shows the selected channel from its newest message. */
  showMsgContent() {
    this.list.setDataProvider(this.records);
    this.initJigsawBtn();
  }

  /** Shows what was read again in the selected channel. */
  renew() {
    this.list.renew(this.records);
    this.initJigsawBtn();
    this.showHorns();
    // The reply to the player's last message may have been lost.
    const { unconfirmed, field } = this;
    // The text counts as delivered if the player's newest message equals it and the field still
    // holds it. After "hi" was sent, a reread "hi" empties the field, but not if the player has
    // meanwhile typed "hi all".
    const last = this.records.findLast(isOwnMessage);
    if (last && unconfirmed && textOfMessage(last) === unconfirmed && field.string === unconfirmed) this.clearField();
  }

  /**
   * Looked up on each use, so an array that was replaced is not held on to. Without a selection
   * the result is empty.
   */
  private get records() {
    const lists = {
      [Channel.none]: [],
      [Channel.world]: chat.ChatMsgData.worldChatList,
      [Channel.guild]: guild.guildChatList,
      [Channel.private]: chat.privateMsgData,
    };
    return lists[chat.selecteData?.type ?? Channel.none];
  }

  /** Fits the input bar to the selected channel. */
  initJigsawBtn() {
    // With neither button, the left margin drops from 95 to 5 and the input gains the 90 of the
    // slot.
    const channel = chat.selecteData?.type;
    this.jigsawButton.active = channel === Channel.guild && this.hasJigsawButton;
    this.hornButton.active = channel === Channel.world;
    // Without a button before it, the field begins at the edge.
    this.fieldPlace.margins.left = this.hornButton.active || this.jigsawButton.active ? 95 : 5;
  }

  /** Keeps room above the list for a bar of the hosting screen. */
  reserveTop(height: number) {
    this.reserved = height;
    this.fitList();
  }

  /**
   * The record is not compared with the selected channel. Whoever dispatches the event must do so
   * only for the channel on screen.
   */
  addChatMsg(record: ChatMsgRecord) {
    this.list.addItems(record);
  }

  refreshChatMsg(record?: ChatMsgRecord) {
    this.list.refreshItem(record);
  }

  /** After a gift, other rows may ask for what the player no longer has. */
  private refreshHelpList() {
    for (const row of this.list.getItems()) row.refreshChatHelp();
  }

  /** Closes the emoji panel. */
  bottomMaskClick() {
    // The mask doubles as the open flag. It switches when a slide begins, so a tap during the
    // slide already meets the new state.
    if (this.mask.active) this.slidePanel(false);
  }

  private emojiBtnClick() {
    if (!this.mask.active) this.slidePanel(true);
  }

  /**
   * Opening takes the bar from 90 to 290 and the panel's y from -100 to 100; closing goes back the
   * same way.
   */
  private slidePanel(isOpen: boolean) {
    const { bottom, emojiPanel } = this;
    const easing = isOpen ? "sineIn" : "sineOut";
    const height = barHeight + (isOpen ? panelHeight : 0);
    const y = (isOpen ? panelHeight : -panelHeight) / 2;
    this.mask.active = isOpen;
    // The panel has to be visible in both directions. When closing, it is switched off only after
    // its tween has ended.
    emojiPanel.active = true;
    // A slide that is reversed halfway starts from where the nodes are, without the old tweens
    // pulling against it.
    for (const node of [bottom, emojiPanel]) stopTweens(node);
    tween(bottom).to(slideSeconds, { height }, easing).start();
    tween(emojiPanel).to(slideSeconds, { y }, easing).set({ active: isOpen }).start();
  }

  private fitList() {
    this.listArea.getComponent(Widget)!.margins = { ...fill, top: this.reserved, bottom: this.bottom.height };
  }

  private addEmoji(emoji: number) {
    // The guild's tab may lie below the chat view, and hears its emoji too.
    if (!this.mask.active) return;
    // The token goes to the end of the text, wherever the cursor is. The length is counted in code
    // points, so a character of two UTF-16 units counts once. A token that does not fit is left
    // out whole.
    const text = this.field.string + emojiToken(emoji);
    if ([...text].length <= longestMessage) this.field.string = text;
    else TipDefeat.show(i18n.t("chat_tooLong"));
  }

  private showHorns() {
    this.hornCount.string = `x${LoginData.horn}`;
  }

  private sendBtnClick() {
    this.bottomMaskClick();
    // If the field was emptied at 10000, a tap on the empty field at 11500 is dropped, while one
    // at 12500 goes on to `sendText`.
    if (!this.field.string && clock.now - this.emptiedAt < secondTap) return;
    // Has to be set before the call, because `clearField` resets it and may run from the callback.
    this.unconfirmed = this.field.string;
    sendText(this.field.string, () => this.clearField());
  }

  private clearField() {
    this.field.string = this.unconfirmed = "";
    this.emptiedAt = clock.now;
  }
}
