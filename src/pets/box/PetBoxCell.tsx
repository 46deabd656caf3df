/*
 * Shows one box and decides what a click on it does. `init` fixes the box and hands the first
 * state to `refreshUI`, which later events call again with partial news; it picks one of two
 * buttons in the same spot and redraws the advert pause and the counts. Both buttons lead to
 * `onClickBtn`, which opens the box, offers to open several, points to where keys are found or
 * starts an advert. The count of video openings and the reward for a watched advert are shared by
 * all cells.
 */
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { Caption, ComIconBubbleClick, colours, Dot, Fit, Name, TimeLabel } from "#core/kit/index.ts";
import { tgaLog } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { Const } from "#core/state/Const.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { advertPauseLeft, beginAdvertPause } from "#core/utils/advertPause.ts";
import { setVideoIcon } from "#core/utils/nodes.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatClock } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Component, type Label, Layout, type Node, Sprite, use } from "#engine";
import { KeyButton } from "./KeyButton.tsx";
import { isKeyBox, keysHeld, openOne, stoneIcon } from "./opening.ts";
import type { BoxState, PetBoxConfig } from "./wire.ts";

/**
 * Kept outside the cells, as one reward serves them all. The latest news that carries a count sets
 * it.
 */
let videoOpens = 0;
/**
 * Takes a function rather than the number, so that it reads the current count and not the 0 from
 * loading.
 */
const videoBox = new EarnedReward(() => videoOpens);

/** One kind of box, with the button that opens it free, for a video, or for keys or stones. */
export class PetBoxCell extends Component {
  private box!: PetBoxConfig;
  private state: BoxState = {};
  private icon!: Sprite;
  private title!: Label;
  private stones!: Node;
  private stoneCount!: Label;
  private keyButton!: KeyButton;
  private advertRow!: Node;
  private videoIcon!: Node;
  private pause!: TimeLabel;
  private dot!: Dot;
  private readonly bubble = use(ComIconBubbleClick);
  private readonly freeButton = use(Button, { onClick: () => this.onClickBtn() });
  /**
   * Plain methods without a bound `this`; `onEvents` and `offEvents` get the cell as a second
   * argument for that.
   */
  private readonly handlers = {
    [EventConst.RefreshPetBoxCell]: this.refreshUI,
    [EventConst.RefreshPetBoxKeyNum]: this.refreshKeyNum,
  };

  override render() {
    this.stones = (
      <Sprite name="Stones" src="image/comPet/card/plate" size={[100, 36]} y={-50}>
        <Sprite src={stoneIcon} fit={[40, 40]} x={-36} />
        <Caption ref={(label) => (this.stoneCount = label)} fontSize={24} x={12} outlineColor={colours.pillEdge} />
      </Sprite>
    );
    this.videoIcon = (
      <Sprite name="VideoIcon" fit={[46, 46]}>
        <Caption fontSize={22} x={4} y={-22} />
      </Sprite>
    );
    this.advertRow = (
      <Layout type="row" spacing={8} align="center" height={50} y={5}>
        {this.videoIcon}
        <Caption text="ui_shop51" fontSize={32} outlineColor={colours.purpleEdge} />
      </Layout>
    );
    return (
      <Sprite name="PetBoxCell" src="image/kit/row" size={[224, 360]}>
        <Sprite src="image/pets/box/glow" y={40} />
        <Name ref={(label) => (this.title = label)} fontSize={30} y={142} components={[use(Fit, { width: 196 })]} />
        <Sprite ref={(icon) => (this.icon = icon)} name="Icon" fit={[160, 160]} y={42} components={[this.bubble]} />
        {this.stones}
        <KeyButton
          ref={(button) => (this.keyButton = button)}
          name="BtnKey"
          y={-120}
          onClick={() => this.onClickBtn()}
        />
        <Sprite name="BtnFree" src="image/kit/btn_purple" size={[196, 84]} y={-120} components={[this.freeButton]}>
          {this.advertRow}
          <TimeLabel
            ref={(label) => (this.pause = label)}
            name="Pause"
            font="Title"
            fontSize={30}
            y={5}
            format={formatClock}
            onEnd={() => this.setAdBtn()}
          />
          <Dot ref={(dot) => (this.dot = dot)} x={84} y={34} />
        </Sprite>
      </Sprite>
    );
  }

  /**
   * `PetBoxItem` calls `init` before it activates a cell, so the handlers find `box` set when the
   * first event comes.
   */
  override onEnable() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  init(box: PetBoxConfig, state: BoxState) {
    const { icon, name } = getRewardObj(box.type);
    this.box = box;
    this.node.name = `Box${box.id}`;
    this.icon.src = icon;
    this.title.string = name;
    this.bubble.data = box.type;
    this.stones.active = box.colorStone > 0;
    this.stoneCount.string = `x${box.colorStone}`;
    this.refreshUI(state);
  }

  /** How the first box can be had without keys now, if at all. */
  private get gift() {
    // `PetBoxView` numbers the boxes of its first list, and 0 marks the one that a gift can apply
    // to. Any other status means no gift.
    const { firstStatus } = this.state;
    return this.box.index === 0 && (firstStatus === "free" || firstStatus === "video") ? firstStatus : null;
  }

  /**
   * The free button is used only for a box that also gives colour stones. A gift on a box without
   * them leaves the key button in place, yet still lets `onClickBtn` pass over a shortage of keys.
   */
  private get shownGift() {
    return this.box.colorStone > 0 ? this.gift : null;
  }

  private refreshUI(news: BoxState) {
    // Other replies with keys, such as a purchase's, do not tell whether a box is free.
    this.state = { ...this.state, ...news };
    const { box, state, shownGift } = this;
    // News without a count keeps the one already known, as `??` replaces only null and undefined,
    // and a count of 0 is taken over.
    videoOpens = state.videoOpens ?? videoOpens;
    this.freeButton.node.active = shownGift !== null;
    this.keyButton.node.active = shownGift === null;
    this.dot.count = shownGift === "free";
    this.videoIcon.active = shownGift === "video";
    setVideoIcon(this.videoIcon);
    this.setAdBtn();
    this.refreshKeyNum();
    // Stones held come with the state, unlike keys, which `refreshKeyNum` reads from the login
    // data. While no amount has been told, the counter stays as it is.
    if (!isKeyBox(box) && state.colorStone !== undefined) this.keyButton.show(box, state.colorStone, box.costNum);
  }

  private refreshKeyNum() {
    if (isKeyBox(this.box)) this.keyButton.show(this.box, keysHeld(this.box), this.box.costNum);
  }

  /** One channel asks for a pause between two adverts. */
  private setAdBtn() {
    // Only a video has to wait, so a free opening gets 0 and its button stays usable. With 12
    // seconds left the button is disabled and the clock replaces the advert row; when the clock
    // ends it calls this method again, which then finds no pause and restores the row.
    const seconds = this.shownGift === "video" ? advertPauseLeft(Const.petBoxAdTime) : 0;
    const isPaused = seconds > 0;
    this.advertRow.active = this.freeButton.interactable = !isPaused;
    this.pause.node.active = isPaused;
    this.pause.left = seconds;
  }

  private onClickBtn() {
    const { box, shownGift } = this;
    if (shownGift === "video") return this.watchAdvert();
    // A stone box counts as holding 0 keys. With a cost above zero it therefore never reaches the
    // view for several boxes, and goes on to `openOne` without a check of the stones here.
    const held = isKeyBox(box) ? keysHeld(box) : 0;
    // For a key box that costs 10 and has no gift, 9 keys bring the notice and the ways to get
    // more, 10 to 19 open one box, and 20 or more open the view that offers several. A shown free
    // gift skips that view and opens one box at a price of 0.
    if (isKeyBox(box) && held < box.costNum && !this.gift) {
      TipDefeat.show(i18n.t("ui_chat37"));
      showGetResourceView(GetResourceViewType.PetBoxKey, 200);
    } else if (!shownGift && held >= 2 * box.costNum) openView(ViewType.PetBoxMoreView, box);
    else openOne({ id: box.id, rewardType: VideoRewardType.NONE, price: shownGift ? 0 : box.costNum });
  }

  private watchAdvert() {
    // Taken now, because an advert takes time and `init` may give this cell another box meanwhile.
    const { id } = this.box;
    // `earn` comes before the request and `done` only once the box has been opened, so the reward
    // stays marked while the request is under way or if it brings no reply.
    const open = () => {
      videoBox.earn(VideoRewardType.VIDEO);
      openOne({ id, rewardType: VideoRewardType.VIDEO }, () => videoBox.done());
    };
    // A reward that is still marked opens the box at once, without a second advert.
    if (videoBox.by) return open();
    const watched = () => {
      // The pause has to begin before `setAdBtn` reads how much of it is left.
      beginAdvertPause(Const.petBoxAdTime);
      this.setAdBtn();
      open();
    };
    const failed = (status: number) => tgaLog("video", { video_type: ServerMsg.merge_action, video_status: status });
    services.showVideo?.(Const.adUnitId30, watched, failed);
  }
}
