/*
 * Draws news of the map battle as a card in the middle of the list, with a button that enters the
 * battle at the block named in `content`. The record's type picks the title, text and colours from
 * `looks`, and its `params` fill the gaps in the text. `onData` measures the text first, since the
 * card, the button's place and the row's height all depend on it.
 */
import { Ground, Name, pointsOut, TextButton } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Node, RichText } from "#engine";
import { enterGoldWash } from "#guild/goldWash/enter.ts";
import { ChatType } from "../wireKinds.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowTime, MsgCommon } from "./MsgCommon.tsx";

const success = { button: "ui_pets67", colour: "green" } as const;

const looks = new Map([
  [ChatType.ChatGuildMsgGoldWashFightSuccess, { title: "guildGoldWash36", text: "guildGoldWash51", ...success }],
  [ChatType.ChatGuildMsgGoldWashDefenseSuccess, { title: "guildGoldWash49", text: "guildGoldWash142", ...success }],
  [
    ChatType.ChatGuildMsgGoldWashDefenseFailed,
    { title: "guildGoldWash50", text: "guildGoldWash52", button: "guildGoldWash53", colour: "orange" },
  ],
] as [ChatType, { title: TextKey; text: TextKey; button: TextKey; colour: "green" | "orange" }][]);

/**
 * Taken from the map's keys, so a kind added to `looks` is listed here as well.
 */
export const goldWashTipKinds = [...looks.keys()];

/** News of the map battle: a block was taken, held or lost. Its button leads to the block. */
export class MsgGoldWashTip extends ChatBaseItem {
  override readonly isCentred = true;
  private card = <Node anchor={[0.5, 1]} y={-belowTime} components={[pointsOut()]} />;

  override render() {
    return (
      <Node name="MsgGoldWashTip" anchor={[0.5, 1]} size={[rowWidth, 160]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} />
        {this.card}
      </Node>
    );
  }

  protected onData() {
    const { data, card } = this;
    // The type must be a key of `looks`; for another one the lookup gives undefined and taking it
    // apart throws.
    const { title, text, button, colour } = looks.get(data.type)!;
    // Absent params count as an empty list, and missing entries become empty strings: ["A","B"]
    // fills 1 with A, 2 with B and 3 with nothing.
    const [first = "", second = "", third = ""]: string[] = JSON.parse(data.params ?? "[]");
    const left = { x: -250, anchor: [0, 1] as [number, number] };
    const values = { 1: first, 2: second, 3: third };
    const words = (
      <RichText {...left} isOnLight y={-60} text={text} values={values} fontSize={24} align="left" maxWidth={350} />
    );
    const goto = () => enterGoldWash(Number(data.content));
    card.removeChildren();
    // The text begins at -60, so 86 leaves 26 below it. Text 54 high gives a card of 140, a button
    // centred at -70 and a row of 38 + 140 + 10 = 188. The card must be resized before its height
    // is read further down.
    card.resize(550, words.height + 86);
    card.add(<Ground src={`image/kit/row_${colour}`} />);
    card.add(<Name {...left} y={-16} text={title} fontSize={30} />);
    card.add(words);
    card.add(
      <TextButton
        name="BtnGoto"
        text={button}
        colour="orange"
        isSmall
        size={[140, 72]}
        x={186}
        y={-card.height / 2}
        onClick={goto}
      />,
    );
    this.node.height = belowTime + card.height + 10;
  }
}
