import { Button, type Label, Node, Sprite, use } from "#engine";
import { setName } from "../../data/names.ts";
import { HttpServer } from "../../net/HttpServer.ts";
import { ServerMsg } from "../../tables/ServerMsg.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { colours } from "../../utils/colours.ts";
import { URLHeadImg } from "../../utils/heads.ts";
import { setVipHeadMask } from "../../utils/nodes.ts";
import { formatNum } from "../../utils/numbers.ts";
import { genderUrl } from "../../utils/ResourceUrl.ts";
import { BaseItem } from "../../view/BaseItem.ts";
import { LayerType } from "../../view/layers.ts";
import { UIView } from "../../view/UIView.tsx";
import { Fit } from "../panels/Fit.ts";
import { Caption } from "./labels.tsx";

/** The fields that all records of a player share. */
export interface PlayerHeadInfo {
  /** Above 0 a tap shows the player's card. */
  uid: number;
  name?: string;
  headImg?: string;
  nowAvatarFrame?: number;
  gender?: number;
  prestige?: number;
  totalPetScore?: number;
  /** Further parameters of the card's request, such as "a=1&b=2". */
  showPlayerParams?: string;
}

/**
 * A player's head in its frame, with a number below: `<ComHead data={player} number="prestige" />`. A tap shows their
 * card. `nameLabel` and `gender` belong to the view around it; the head fills them.
 */
export class ComHead extends BaseItem<PlayerHeadInfo> {
  number: "prestige" | "petScore" | null = null;
  /** The text shown for a prestige of 0. */
  noPrestige = "0";
  nameLabel: Label | null = null;
  /** Shortens the name to this width, in which a Chinese character counts 2. */
  nameWidth?: number;
  gender: Sprite | null = null;
  /** Where the head was tapped; the player card's buttons depend on it. */
  from: number | undefined;
  private picture!: Sprite;
  private frame!: Node;
  private plate!: Node;
  private amount!: Label;
  private room = use(Fit, { width: 84 });
  private sign!: Node;
  private button!: Button;

  override render() {
    this.button = use(Button, { onClick: () => this.showCard() });
    return (
      <Node size={[116, 116]} components={[this.button]}>
        <Sprite ref={(picture) => (this.picture = picture)} src="image/headImg/head1" size={[98, 98]} />
        <Sprite ref={(frame) => (this.frame = frame.node)} src="image/comIcon/comIcon_avatarFrame1" />
        <Sprite ref={(plate) => (this.plate = plate.node)} src="image/kit/level_plate" size={[104, 38]} y={-54}>
          <Caption
            ref={(label) => (this.amount = label)}
            y={1}
            fontSize={24}
            outlineColor={colours.orangeEdge}
            outlineWidth={2}
            components={[this.room]}
          />
          <Sprite ref={(sign) => (this.sign = sign.node)} src="image/main/pet_Icon" size={[34, 33]} x={-46} />
        </Sprite>
      </Node>
    );
  }

  /** Shows a player, or hides the head when there is none. */
  initItem(info: PlayerHeadInfo | null | undefined, from?: number) {
    this.node.active = Boolean(info);
    if (!info) return;
    this.from = from;
    this.data = info;
  }

  override onData() {
    const { uid, headImg, nowAvatarFrame = 1, gender = 0, prestige = 0, totalPetScore } = this.data;
    this.picture.src = URLHeadImg(headImg);
    setVipHeadMask(this.frame, nowAvatarFrame);
    if (this.gender) this.gender.src = genderUrl(gender);
    const isPet = this.number === "petScore";
    this.plate.active = this.number === "prestige" || (isPet && totalPetScore !== undefined);
    this.sign.active = isPet;
    // The paw covers the plate's left end.
    this.room.width = isPet ? 66 : 84;
    this.amount.node.x = isPet ? 9 : 0;
    this.amount.string = isPet ? formatNum(totalPetScore) : String(prestige || this.noPrestige);
    const { nameLabel } = this;
    setName({ uid, name: this.data.name || (nameLabel?.string ?? "") }, nameLabel, this.nameWidth);
    // A head without a uid does not react to taps.
    const isSomebody = uid > 0;
    Object.assign(this.button, {
      swallow: isSomebody,
      pressedScale: isSomebody ? 0.92 : 1,
      sound: isSomebody ? undefined : null,
    });
  }

  /** Picks up attributes that were set after the data. */
  override onEnable() {
    if (this.data) this.onData();
  }

  showCard() {
    const { uid, showPlayerParams } = this.data ?? { uid: 0 };
    if (uid <= 0) return;
    const { from, nameLabel } = this;
    // The parameters may come from another player, so they must not override `fid`.
    const params = { ...Object.fromEntries(new URLSearchParams(showPlayerParams)), fid: uid };
    HttpServer._ins.getReq(ServerMsg.friend_show_player, params, (player) => {
      UIView._ins.showView(ViewType.PlayerInfoView, LayerType.uiLayer, {
        data: Object.assign(player, { from, nameLabel }),
      });
    });
  }
}
