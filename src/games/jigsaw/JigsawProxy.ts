import { EventCenter } from "#core/EventCenter.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { type JigsawReply, jigsawDotIndex } from "./wire.ts";

export const jigsaws = {
  /** Replies replace it whole, so keep no reference to it. */
  get JigsawsData() {
    return LoginData.jigsaws;
  },
};

/** How many pieces of a number the player holds; 0 asks for the universal ones. */
export const heldCount = (number: number) =>
  (number ? jigsaws.JigsawsData.bags[number - 1] : jigsaws.JigsawsData.nbJigsaw) ?? 0;

export const isComplete = () => jigsaws.JigsawsData.pieces.every(Boolean);

export const universalImage = "image/comIcon/comIcon_nbJigsaw";
export const pieceImage = (number: number | string) => `image/jigsaw/jigsaw_big_1_${number}`;

export class JigsawProxy {
  /** Takes any reply; one without the record changes nothing. */
  static refreshJigsawData(reply?: JigsawReply | null) {
    if (reply?.jigsaws) LoginData.jigsaws = reply.jigsaws;
  }

  static async showJigsawView() {
    const reply = await ask("/jigsaw/show", {});
    JigsawProxy.refreshJigsawData(reply);
    LoginData.loginDot[jigsawDotIndex] = reply.dot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    openView(ViewType.JigsawView);
  }
}
