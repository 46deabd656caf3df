/*
 * Shows the friends the game can be sent to, and the day's box that the shares fill. The friends
 * are drawn by the host, so this view only places rows and buttons and steers the host by messages
 * from opening to closing. The box is worked out from `LoginData` by `currentBox` at each `draw`,
 * which also sets `readyId`; `claimBox` relies on that to choose between claiming and showing the
 * contents.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { colours, Dialog, Empty, Field, Ground, RewardRow, TextButton } from "#core/kit/index.ts";
import { showContents } from "#core/kit/info/explain.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, Node, RichText, Sprite, stopTweens, tween, use } from "#engine";
import { platform } from "#platform/platform.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** True also asks the host's list for other friends. */
    RefreshShareToFriendView: boolean | undefined;
  }
}

/**
 * The rows lie 104 apart around the middle one, from y 208 down to -208. Their whole area, 600 by
 * 520, is also the size sent to the host, so both must come from these numbers.
 */
const [listWidth, rowHeight, friends] = [600, 104, 5];

/** The host draws the friends itself, and is steered by messages. Browsers and native shells know no friends. */
const host = () => platform.api.getOpenDataContext?.();
/**
 * Does nothing where the host has no such context.
 */
const post = (viewType: string, fields: object = {}) => host()?.postMessage({ viewType, ...fields });

/** The day's box that is being worked on; the second stays when both are claimed. */
function currentBox() {
  const {
    dailyRemain,
    constConfig,
    directShareRewardsBig: [first, second],
  } = LoginData;
  // The server counts down what is left, so the shares made are the difference: a limit of 5 with
  // 2 left gives 3.
  const shares = constConfig.directShareLimit - dailyRemain.directShare;
  if (dailyRemain.directShareBig1 > 0) return { ...first!, progress: shares, isFinished: false };
  // The second box counts from where the first ended. With 3 shares and a first box at 2, its
  // progress is 1. It is finished once its own claim is used up.
  return { ...second!, progress: shares - first!.shareNum, isFinished: dailyRemain.directShareBig2 <= 0 };
}

/** The host draws the friend's face and name into it. */
const FriendRow = ({ index }: { index: number }) => (
  <Sprite src="image/kit/row" size={[listWidth, rowHeight - 8]} y={(2 - index) * rowHeight}>
    <TextButton
      name={`BtnShare${index}`}
      text="ui_share2"
      values={{ 1: LoginData.directShareRewards.diamond ?? 0 }}
      icon="image/comIcon/comIcon_diamond"
      isSmall
      size={[210, 72]}
      x={180}
      onClick={() => post("shareFriendClick", { idx: String(index) })}
    />
  </Sprite>
);

/** Sends the game to single friends, each for diamonds, with two boxes a day on top. */
export class ShareToFriendView extends BaseView {
  private box!: Node;
  private rewards!: Node;
  private goal!: RichText;
  private progress!: RichText;
  /** The box that can be claimed, or -1. */
  private readyId = -1;

  override readonly handlers = { [EventConst.RefreshShareToFriendView]: this.draw };

  override render() {
    const words = { anchor: [0, 0.5] as [number, number], x: -160, fontSize: 24, color: colours.text, isOnLight: true };
    return (
      <Dialog title="ui_share1" width={680} spacing={16} onClose={() => this.close()}>
        <Node size={[listWidth, 160]}>
          <Ground src="image/kit/row_orange" />
          <Sprite
            name="Box"
            ref={({ node }) => (this.box = node)}
            src="image/invite/box"
            x={-226}
            components={[use(Button, { onClick: () => this.claimBox() })]}
          />
          <RichText name="Goal" ref={(goal) => (this.goal = goal)} {...words} y={24} />
          <RichText name="Progress" ref={(progress) => (this.progress = progress)} {...words} y={-20} />
          <Node ref={(rewards) => (this.rewards = rewards)} x={186} />
        </Node>
        {host() ? (
          <>
            <Node name="Friends" size={[listWidth, friends * rowHeight]}>
              {Array.from({ length: friends }, (_, index) => (
                <FriendRow index={index} />
              ))}
            </Node>
            <TextButton name="BtnRefresh" text="ui_share6" colour="blue" onClick={() => post("shareFriendRefresh")} />
          </>
        ) : (
          <Field size={[listWidth, 340]}>
            <Empty text="ui_share14" />
          </Field>
        )}
      </Dialog>
    );
  }

  override onOpen() {
    // The host gets the size and the start before it is asked for the friends.
    post("rejust", { width: listWidth, height: friends * rowHeight });
    post("start");
    // Screen width for each unit of the list: a window 300 wide gives 300 / 600 = 0.5.
    post("shareFriend", { uid: LoginData.uid, posScale: Global.WxSystemInfo.windowWidth / listWidth });
  }

  override onClose() {
    post("stop");
  }

  /**
   * Called without an argument, as after a claim, it redraws the box and leaves the host's list
   * alone.
   */
  override draw(refreshesFriends?: boolean) {
    const { id, rewards, shareNum, progress, isFinished } = currentBox();
    // Reaching the goal exactly is enough. A finished box gives -1 even though its progress still
    // meets the goal.
    this.readyId = !isFinished && progress >= shareNum ? id : -1;
    this.rewards.removeChildren();
    this.rewards.add(<RewardRow rewards={rewards} scale={0.82} isGot={isFinished} />);
    this.goal.string = isFinished ? i18n.t("ui_share4") : i18n.t("ui_share3", { 1: shareNum });
    this.progress.string = i18n.t("ui_share5", { 1: progress, 2: shareNum });
    // Each draw starts from a still, upright box. Without this a second draw would add another
    // endless swing to the first, and a claimed box would go on swinging.
    stopTweens(this.box);
    this.box.angle = 0;
    if (this.readyId > 0)
      tween(this.box).to(0.23, { angle: 20 }, "sineIn").to(0.23, { angle: -20 }, "sineOut").repeat().start();
    if (refreshesFriends) post("shareFriendRefresh");
  }

  private claimBox() {
    // A tap on a box that isn't ready, or is already claimed, explains its rewards instead.
    if (this.readyId <= 0) return showContents(this.box, currentBox().rewards);
    claim(
      ServerMsg.invite_direct_share_big,
      { id: this.readyId },
      {
        quiet: true,
        // The view may have closed before the reply, so drawing is guarded, while the red points
        // are refreshed in either case.
        onReply: () => {
          if (this.isValid) this.draw();
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        },
      },
    );
  }
}
