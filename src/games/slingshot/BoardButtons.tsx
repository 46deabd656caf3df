/*
 * Lays out the buttons left and right of the slingshot and guards what they open. The guards
 * `afterLesson` and `inRound` wrap the click handlers and look at the game's state at the moment
 * of the tap, so the buttons need no redraw when a lesson or a rest ends. The bird count and the
 * icon of the way out do not follow the record by themselves: the owner has to call
 * `showBirdCount` and `showWayOut` after a change.
 */
import { Caption, Dot, Follow, HudButton, TimeCaption } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Component, type Label, Node, Sprite, use } from "#engine";
import { boxImage, isInShootingLesson, isResting, isVisiting, slingshot } from "./SlingshotProxy.ts";
import { lessonStage } from "./wire.ts";

const side = 312;

/**
 * Returns a handler that ignores the tap, without any message, while the player is still learning
 * to shoot.
 */
const afterLesson = (open: () => void) => () => {
  if (!isInShootingLesson()) open();
};

/**
 * The lesson is checked first, so a learner gets no toast about the rest. After the lesson, a tap
 * during the rest shows the toast instead of opening the view.
 */
const inRound = (open: () => void) => afterLesson(() => (isResting() ? TipDefeat.show(i18n.t("slingshot23")) : open()));

/**
 * Has its own check of the rest in place of `inRound`, because a player whose `guide` is below
 * `lessonStage.over` must get through while resting. The visit is checked next, so the view opens
 * only at the player's own island.
 */
function openRefresh() {
  // The lesson's last step takes place during the rest too.
  if (isResting() && slingshot.SlingshotData.guide >= lessonStage.over) TipDefeat.show(i18n.t("slingshot23"));
  else if (isVisiting()) TipDefeat.show(i18n.t("slingshot41"));
  else openView(ViewType.SlingshotRefreshView);
}

/** The buttons on both sides of the slingshot, and the count of birds. */
export class BoardButtons extends Component {
  /**
   * The close button looks this up at the tap, so the owner may set it after the render. It passes
   * through neither guard: the player can leave in the middle of the lesson.
   */
  onLeave = () => {};
  /**
   * Filled by `render`; not to be read before. Public, so that the lesson's guide can be pointed
   * at it.
   */
  refreshBtn!: Node;
  private closeIcon!: Sprite;
  private stoneLabel!: Label;

  override render() {
    let exchangeBtnRed!: Dot;
    // Runs through `Follow` on `RefreshRedPoint`. It needs `exchangeBtnRed`, which the `ref` of
    // the dot fills while the tree below is built.
    const showDot = () => {
      exchangeBtnRed.count = Boolean(slingshot.SlingshotData.canExchange);
    };
    const friends = () => openWithReply(ServerMsg.slingshot_friend_list, ViewType.SlingshotFriendView);
    // News can be read during the rest, as its button uses `afterLesson`; friends, gifts, exchange
    // and free birds use `inRound`.
    const news = () => openWithReply(ServerMsg.slingshot_show_msg, ViewType.SlingshotNewsView);
    const exchange = () => openView(ViewType.SlingshotExchangeView);
    const freeBirds = () => openView(ViewType.SlingshotFreeView);
    // Built before the tree so that the field and the tree hold the same node.
    this.refreshBtn = (
      <HudButton
        name="refreshBtn"
        icon="image/comIcon/comIcon_slingshotCard"
        text="slingshot20"
        x={side}
        y={-170}
        onClick={afterLesson(openRefresh)}
      />
    );
    return (
      <Node components={[use(Follow, { events: [EventConst.RefreshRedPoint], run: showDot })]}>
        <HudButton
          name="friendBtn"
          icon="image/slingshot/friends"
          text="slingshot17"
          x={-side}
          y={-170}
          onClick={inRound(friends)}
        />
        <HudButton
          name="newsBtn"
          icon="image/slingshot/news"
          text="slingshot19"
          x={-side}
          y={-305}
          onClick={afterLesson(news)}
        />
        <HudButton
          name="giftBtn"
          icon={boxImage(3)}
          text="ui_shop25"
          x={-side}
          y={-440}
          onClick={inRound(() => openView(ViewType.SlingshotGiftView))}
        />
        <Sprite
          name="closeBtn"
          ref={(icon) => (this.closeIcon = icon)}
          size={[104, 108]}
          x={-side}
          y={-585}
          components={[use(Button, { sound: null, onClick: () => this.onLeave() })]}
        />
        {this.refreshBtn}
        <HudButton
          name="exchangeBtn"
          icon="image/comIcon/comIcon_slingshot4"
          text="slingshot18"
          x={side}
          y={-305}
          onClick={inRound(exchange)}
        />
        <Dot ref={(dot) => (exchangeBtnRed = dot)} x={side + 34} y={-261} />
        <TimeCaption
          name="RemainLabel"
          format={formatTimeUnit}
          remain={() => LoginData.activity.slingshot?.endRemain}
          fontSize={22}
          x={side}
          y={-381}
        />
        <Node
          name="stoneBtn"
          size={[160, 150]}
          x={280}
          y={-560}
          components={[use(Button, { onClick: inRound(freeBirds) })]}
        >
          <Sprite src="image/slingshot/nest" y={24} />
          <Sprite src="image/kit/pill" size={[150, 48]} y={-48} />
          <Caption name="stoneLabel" ref={(label) => (this.stoneLabel = label)} x={-16} y={-47} />
          <Sprite src="image/kit/btn_plus" x={54} y={-48} />
        </Node>
      </Node>
    );
  }

  override onEnable() {
    // Without a `paid` record, or with any other value of `switch`, the gift button is hidden.
    // This is looked up when the component is enabled, not while it is in view.
    this.node.find("giftBtn")!.active = LoginData.paid?.switch === 1;
  }

  showBirdCount() {
    // During the shooting lesson the count in the record is not shown, whatever it is.
    this.stoneLabel.string = isInShootingLesson() ? "∞" : String(slingshot.SlingshotData.stone);
  }

  showWayOut() {
    this.closeIcon.src = isVisiting() ? "image/button/btn_return" : "image/button/btn_home";
  }
}
