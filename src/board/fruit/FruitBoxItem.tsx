/*
 * Shows one box in the state that its record gives and carries out a tap on its button. Records
 * come in through `updateBox`, which picks one of three looks: a reward, a closed lid, or an open
 * box with a button. When the server has accepted a packing, fruit falls in, the lid closes, and
 * only then is the newest record drawn. Until that point `isAnimating` holds the drawing back, so
 * `reset` has to clear it if the view closes in between.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { buttonEdges, Caption, colours, pointsOut, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Const } from "#core/state/Const.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { URLHeadImg } from "#core/utils/heads.ts";
import { formatNum, pieceCount } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Component, type Label, Node, Skeleton, Sprite, stopTweens, tween } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { askGuild, takeBoxes, thankHelper } from "./boxRequests.ts";
import { type FruitBox, FruitBoxStatus } from "./wire.ts";

const { CanFill, NotEnough, CanAsk, CanThanks, Filled, Helped, CanGotReward } = FruitBoxStatus;

/**
 * Fruit ids count from 1, so id 3 looks up the reward `fruit3`.
 */
export const fruitIcon = (fruitId: number) => getRewardObj(`fruit${fruitId}`).icon;

/**
 * CanFill and NotEnough share the green button; `showOpen` tells them apart by the colour of the
 * text.
 */
function buttonOf(status: FruitBoxStatus) {
  if (status === CanThanks) return { colour: "blue", text: "fruit8" } as const;
  if (status === CanAsk) return { colour: "orange", text: "fruit6" } as const;
  return { colour: "green", text: "fruit7" } as const;
}

/** One box of the order. It has a back and a front layer, so that fruit can fall in between. */
export class FruitBoxItem extends Component {
  /** Called when the server has packed it. */
  onPacked = () => {};
  Btn!: Node;
  private box!: FruitBox;
  private isAnimating = false;
  private back!: Skeleton;
  private front!: Skeleton;
  private fruitBottom!: Node;
  private fruit!: Sprite;
  private reward!: Sprite;
  private rewardLabel!: Label;
  private needLabel!: Label;
  private btnLabel!: Label;
  private tipNode!: Node;
  private tipGuild!: Node;
  private helper!: Sprite;

  override render() {
    // Built ahead of the tree, because `pointsOut` below takes the button as its argument.
    this.Btn = (
      <TextButton
        name="Btn"
        isSmall
        y={-124}
        labelRef={(label) => (this.btnLabel = label)}
        onClick={() => this.onClickBtn()}
      />
    );
    this.tipNode = <Sprite name="TipNode" src="image/fruit/attention" scale={0.7} x={70} y={84} />;
    this.tipGuild = (
      <Sprite name="TipGuild" src="image/dice/note" size={[92, 96]} x={56} y={92}>
        <Sprite name="TipGuildHead" ref={(head) => (this.helper = head)} size={[70, 70]} y={3} />
      </Sprite>
    );
    const node = (
      <Node name="FruitBoxItem" size={[200, 200]} components={[pointsOut(this.Btn)]}>
        <Skeleton name="BoxSpine" ref={(back) => (this.back = back)} src="spine/dice/fruitBox" />
        <Skeleton ref={(front) => (this.front = front)} src="spine/dice/fruitBox" />
        <Caption name="NeedLabel" ref={(label) => (this.needLabel = label)} x={42} y={-22} fontSize={38} />
        <Caption name="RewardLabel" ref={(label) => (this.rewardLabel = label)} y={-22} fontSize={36} />
        {this.tipNode}
        {this.tipGuild}
        {this.Btn}
      </Node>
    );
    // The refs `back` and `front` are filled by building the tree above, so the icons can be hung
    // on the skeletons' points only now. Whatever hangs on the back skeleton lies beneath the
    // front one, which makes the pieces in FruitBottom seem to fall into the box.
    const inside = this.back.point("images/rewards");
    inside.add(<Sprite name="RewardNode" ref={(icon) => (this.reward = icon)} fit={[100, 100]} />);
    this.fruitBottom = inside.add(<Node name="FruitBottom" />);
    this.front
      .point("images/comIcon_fruit")
      .add(<Sprite name="FruitIcon" ref={(icon) => (this.fruit = icon)} fit={[66, 66]} />);
    return node;
  }

  /** During the fill animation the record is only stored; its end draws it. */
  updateBox(box: FruitBox) {
    this.box = box;
    if (this.isAnimating) return;
    const { status } = box;
    // These comparisons rely on the numeric order of FruitBoxStatus: 1 to 4 have a button, 5 and 6
    // are closed, 7 and above show a reward. The needed amount already goes at 4, where a helper
    // has filled the box.
    const isOpen = status <= CanThanks;
    const hasReward = status >= CanGotReward;
    this.reward.node.active = this.rewardLabel.node.active = hasReward;
    this.tipNode.active = status === CanFill;
    this.tipGuild.active = status === CanThanks;
    this.needLabel.node.active = status < CanThanks;
    this.fruit.node.active = this.Btn.active = isOpen;
    if (hasReward) this.showReward(box);
    else if (status === Filled || status === Helped) this.play("box_stop2");
    else this.showOpen(box);
  }

  /**
   * Brings an interrupted fill back to rest. With the flag still set, `updateBox` would go on
   * storing records without drawing them, and a button caught halfway through its fade would stay
   * half transparent.
   */
  reset() {
    this.isAnimating = false;
    this.fruitBottom.removeChildren();
    stopTweens(this.Btn);
    this.Btn.opacity = 255;
    this.playLayers("box_stop1");
  }

  private showReward({ rewards }: FruitBox) {
    // Only the first entry is shown: `{ a: 5, b: 9 }` gives the icon of `a` and the number 5.
    const [type, count] = Object.entries(rewards)[0] ?? [];
    this.playLayers("reward_stop");
    this.reward.src = getRewardObj(type).icon;
    this.rewardLabel.string = formatNum(count);
  }

  private showOpen({ status, fruitId, need, friend }: FruitBox) {
    // The count of fruit 3 is at index 2, and a missing count is taken as 0. Having exactly the
    // needed amount is enough: 5 of 5 is not short.
    const isShort = (QipanInfoData.fruit.bags[fruitId - 1] ?? 0) < need;
    const { colour, text } = buttonOf(status);
    const isWarning = isShort && colour === "green";
    this.playLayers("box_stop1");
    this.fruit.src = fruitIcon(fruitId);
    this.needLabel.string = `x${need}`;
    this.needLabel.color = isShort ? 0xff4924 : 0xffef83;
    this.needLabel.outlineColor = isShort ? colours.white : 0x923422;
    this.Btn.getComponent(Sprite)!.src = `image/kit/btn_${colour}_small`;
    this.btnLabel.text = text;
    this.btnLabel.color = isWarning ? Const.color_not_enough : colours.white;
    this.btnLabel.outlineColor = isWarning ? colours.white : buttonEdges[colour];
    if (status === CanThanks) this.helper.src = URLHeadImg(friend?.headImg);
  }

  /**
   * For animations that have one name for both layers. Only the back layer gets `onEnd`, so that
   * the callback does not run once for each layer.
   */
  private play(animation: string, onEnd?: () => void) {
    this.back.play(animation, { onEnd });
    this.front.play(animation);
  }

  /**
   * For animations that are split by layer: `box_stop1` plays as `box_stop1_b` behind and
   * `box_stop1_f` in front.
   */
  private playLayers(animation: string, onEnd?: () => void) {
    this.back.play(`${animation}_b`, { onEnd });
    this.front.play(`${animation}_f`);
  }

  /**
   * Acts on the status of the stored record. The view also calls this for a whole row of boxes, so
   * statuses without an action, such as Filled, have to fall through with no effect.
   */
  onClickBtn() {
    const { status, id } = this.box;
    if (status === CanAsk) askGuild(id);
    else if (status === CanThanks) thankHelper(id);
    else if (status === NotEnough) TipDefeat.show(i18n.t("fruit19"));
    else if (status === CanFill) this.pack(this.box);
  }

  private pack(box: FruitBox) {
    const onReply: typeof takeBoxes = (reply) => {
      // The reply may come after the view has gone. The counts and the record are still taken
      // then; only the animation and the callback are left out.
      const isShown = this.node.isValid;
      // The order of these steps matters. `dropFruit` sets `isAnimating` first, so that the redraw
      // set off by `takeBoxes` does not close the box at once. The counts go out before
      // `takeBoxes`, because the counters compare them with the old record. `onPacked` comes last,
      // when the items already have their new records.
      if (isShown) this.dropFruit(box);
      EventCenter.dispatchEvent(EventConst.RefreshFruitOrderCnts, reply.fruit.bags);
      takeBoxes(reply);
      if (isShown) this.onPacked();
    };
    submit(ServerMsg.fruit_fill, { id: box.id }, { onReply });
  }

  private dropFruit({ fruitId, need }: FruitBox) {
    this.isAnimating = true;
    this.tipNode.active = false;
    // The opacity returns to 255 once the button is inactive, so that it is fully visible when a
    // later record activates it again.
    tween(this.Btn).to(0.4, { opacity: 0 }).set({ active: false, opacity: 255 }).start();
    const pieces = pieceCount(need);
    // With no pieces there is no last landing to close the lid, and `isAnimating` would stay set.
    if (!pieces) this.closeLid();
    for (let index = 0; index < pieces; index++) {
      const angle = Math.random() * 360;
      const piece = this.fruitBottom.add(
        <Sprite
          src={fruitIcon(fruitId)}
          size={[60, 60]}
          opacity={100}
          angle={angle}
          x={45 - 90 * Math.random()}
          y={120}
        />,
      );
      // Pieces start 0.2 seconds apart and fall for 0.6, so three of them land after 0.6, 0.8 and
      // 1 second. Only the last landing goes on to close the lid.
      tween(piece)
        .delay(0.2 * index)
        .to(0.6, { y: -80, opacity: 255, angle: angle + 10 })
        .call(() => {
          piece.destroy();
          this.playLayers("fruit_down", index === pieces - 1 ? () => this.closeLid() : undefined);
        })
        .start();
    }
  }

  private closeLid() {
    SoundManager._ins.playEffect(SoundType.fruit_box_fill);
    this.fruit.node.active = this.needLabel.node.active = false;
    this.play("box_close", () => {
      // The flag must be cleared before `updateBox`, which would otherwise return early.
      // `this.box` is by now the record that arrived during the animation.
      this.isAnimating = false;
      this.updateBox(this.box);
      EventCenter.dispatchEvent(EventConst.RefreshAirportNode, true);
    });
  }
}
