/*
 * Draws the card of a pet pairing and handles its button. The message's type selects an entry in
 * `looks`, which decides the line, the button or the status, and so also what a click does.
 * `render` makes an empty panel, and `onData` fills it anew for each message, since one row serves
 * many. A click passes the feature lock first; an open world post then asks the server, while the
 * other kinds act at once. A refusal is written into the record, so the card stays invalid when it
 * is drawn again.
 */
import { isLocked } from "#core/flows/navigation/ways.ts";
import { colours, Line, Name, PetsQualityItem, pointsOut, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Node, Sprite } from "#engine";
import { getPetImage } from "#pets/model/PetsProxy.ts";
import { collectChild, openConfirmation } from "#pets/pairing/requests.ts";
import { chat, isOwnMessage, withParams } from "../ChatProxy.ts";
import { ChatType } from "../wireKinds.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowName, MsgCommon } from "./MsgCommon.tsx";

/**
 * `claim` is more than a caption: `onClickPetBtn` compares a look's button with it to tell
 * collecting from viewing. A new button key would fall through to `openConfirmation`.
 */
const [view, claim, answered, done, cancelled] = [
  "ui_pets67",
  "ui_pets35",
  "chat_petAnswered",
  "guild40",
  "ui_pets69",
] as const;

/** Text keys. A card without a `line` shows the slogan. */
const looks: Partial<Record<ChatType, { line?: TextKey; button?: TextKey; status?: TextKey }>> = {
  [ChatType.WorldMsgPetMating]: { button: view },
  [ChatType.WorldMsgPetMatingInvalid]: { button: view },
  [ChatType.ChatMsgPetFirst]: { button: view },
  [ChatType.ChatMsgPetFirstFinish]: { status: answered },
  [ChatType.ChatMsgPetFirstCancel]: { status: cancelled },
  [ChatType.ChatMsgPetSecond]: { line: "ui_pets65", button: view },
  [ChatType.ChatMsgPetSecondFinish]: { line: "ui_pets65", status: done },
  [ChatType.ChatMsgPetSecondCancel]: { line: "ui_pets65", status: cancelled },
  [ChatType.ChatMsgPetThird]: { line: "ui_pets66", button: claim },
  [ChatType.ChatMsgPetThirdFinish]: { line: "ui_pets66", status: done },
  [ChatType.ChatMsgPetCanGotChild]: { line: "ui_pets66", button: claim },
};

/**
 * Object keys are strings, so they are turned back into numbers to match the `type` of a record. A
 * kind added to `looks` thereby reaches this row's pool as well.
 */
export const petCardKinds: ChatType[] = Object.keys(looks).map(Number);

/** The grades that share one ground; the higher ones have their own. */
const tints: Record<string, number> = { SR: 0xc0afff, S: 0xffbfa3, R: 0xaff1c5, N: 0xbcdfea };

const [width, height] = [410, 176];

/** The card of a pairing: a post in the world chat, or a step in a private conversation. */
export class MsgPetNode extends ChatBaseItem {
  private petNode!: Sprite;
  /**
   * Kept as a field because `onData` switches it on and off with the button, while `render` only
   * attaches it.
   */
  private readonly card = pointsOut();

  override render() {
    return (
      <Node name="MsgPetNode" anchor={[0.5, 1]} size={[rowWidth, belowName + height]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} hasSender />
        <Sprite
          ref={(panel) => (this.petNode = panel)}
          src="image/kit/row"
          size={[width, height]}
          y={-belowName - height / 2}
          components={[this.card]}
        />
      </Node>
    );
  }

  protected onData() {
    const { data, petNode } = this;
    // A text or an absent content gives an empty object here, and `null` does too, although its
    // `typeof` is "object". The card then shows quality N and an empty message.
    const { msg = "", species, quality = "N", qualityLvl } = (typeof data.content === "object" && data.content) || {};
    const { line, button, status } = looks[data.type] ?? {};
    const isOwn = isOwnMessage(data);
    const isInvalid = data.type === ChatType.WorldMsgPetMatingInvalid;
    // The player's own world posts keep their button, but it cannot be pressed. Own messages in a
    // private conversation are not covered by this.
    const isOwnPost = isOwn && (isInvalid || data.type === ChatType.WorldMsgPetMating);
    // SR, for example, takes the shared ground `chat_bg_qua` in its tint. A quality without a tint
    // uses a ground named after itself in lower case, drawn in white.
    const tint = tints[quality];
    this.card.enabled = Boolean(button);
    petNode.src = isOwn ? "image/kit/row_green" : "image/kit/row";
    // Keeps the outer edge 192 from the centre: an own card sits at 192 - 205 = -13 and ends at
    // 192 on the right, another player's at 13 and starts at -192 on the left.
    petNode.node.x = (isOwn ? 1 : -1) * (192 - width / 2);
    // The row is reused and `answerPost` also calls `onData` again, so without this the new
    // contents would lie on top of the old.
    petNode.node.removeChildren();
    petNode.node.add(
      <Node>
        <Sprite
          src={`image/chat/ui/chat_bg_${tint ? "qua" : quality.toLowerCase()}`}
          color={tint ?? colours.white}
          x={-128}
        />
        <Sprite src={getPetImage(species, quality)} fit={[112, 112]} x={-128} />
        <PetsQualityItem data={{ quality, qualityLvl }} anchor={[0, 0.5]} x={-194} y={56} scale={0.7} />
        <Line
          name="Words"
          string={line ? i18n.t(line) : msg}
          x={-56}
          y={36}
          anchor={[0, 0.5]}
          maxWidth={244}
          fontSize={22}
          color={colours.text}
        />
        {status && <Name name="Status" text={status} x={124} y={-44} fontSize={28} color={colours.soft} />}
        {button && (
          <TextButton
            ref={(made) => (made.interactable = !isOwnPost)}
            name="BtnPetCard"
            text={button}
            colour={isInvalid ? "grey" : isOwn ? "green" : "orange"}
            isSmall
            x={122}
            y={-42}
            scale={0.85}
            onClick={() => this.onClickPetBtn()}
          />
        )}
      </Node>,
    );
  }

  private onClickPetBtn() {
    const { type, uid = 0 } = this.data;
    if (isLocked(FeatureType.Pet, i18n.t("card43"))) return;
    if (type === ChatType.WorldMsgPetMating) this.answerPost(uid);
    else if (type === ChatType.WorldMsgPetMatingInvalid) TipDefeat.show(i18n.t("ui_chat25"));
    else if (looks[type]?.button === claim) collectChild(uid);
    else openConfirmation();
  }

  private answerPost(fid: number) {
    // Held for the reply, because `this.data` may be a different message by then.
    const record = this.data;
    // The query in `params` adds to the request but cannot replace `fid`.
    HttpServer._ins.getReq(ServerMsg.pet_mate_pre, withParams({ fid }, record.params), ({ canMate, pet }) => {
      if (canMate === 0) {
        record.type = ChatType.WorldMsgPetMatingInvalid;
        // The row is pooled, and may show another message by now.
        if (this.isValid && this.data === record) this.onData();
        TipDefeat.show(i18n.t("ui_chat25"));
      } else if (pet) {
        // Set before the confirmation opens, as `openConfirmation` is given no arguments. A reply
        // with neither a refusal nor a pet changes nothing.
        chat.privatePet = { ...pet, friend: record, params: record.params };
        openConfirmation();
      }
    });
  }
}
