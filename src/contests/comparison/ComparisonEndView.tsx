/*
 * Shows how a race ended: a podium with up to three racers, and below it a block whose content
 * depends on the race status. Opening the view fills the podium once and settles whether the
 * player failed. Otherwise each draw chooses between the prize and the farewell by the stored
 * status, so a claim moves the view on by storing its reply and drawing again.
 */
import { claim, submit } from "#core/flows/claim.ts";
import { Caption, ComHead, colours, Dialog, Fit, Line, Name, RewardRow, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { type Button, Layout, Node, Sprite, use } from "#engine";
import { RaceStatus, raceImages, raceStatus, shortName, storeRace } from "./state.ts";
import type { ComparisonShowReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    ComparisonEndView: ComparisonShowReply;
  }
}

/** The upper edges of the podium's steps, the winner's first. */
const steps = [
  { x: 0, y: 4 },
  { x: -180, y: -36 },
  { x: 180, y: -56 },
];
const note = { align: "center", maxWidth: 520, fontSize: 28 } as const;
/**
 * Used as a ref, so the button has its closing sound from the moment it is created.
 */
const closing = (button: Button) => (button.sound = "normal_close_btn");

/** The podium of a prestige race, with the player's prize or the notice that they did not finish. */
export class ComparisonEndView extends BaseView<"ComparisonEndView"> {
  private podium = <Sprite src={`${raceImages}podium`} components={[use(MenuCover, { isWhole: true })]} />;
  private block = <Layout type="column" align="center" spacing={24} width={560} />;
  /**
   * Fixed on opening. The failure notice itself sends a request whose reply goes to storeRace, and
   * a later draw that went by the status alone could replace the notice.
   */
  private hasFailed = false;

  override render() {
    return (
      <Dialog title="ui_selectionNew1" spacing={24} onClose={() => this.close()}>
        {this.podium}
        {this.block}
      </Dialog>
    );
  }

  override onOpen() {
    for (const racer of this.data.list) {
      // Rank 1 takes steps[0] and rank 3 takes steps[2]; from rank 4 on there is no step, and the
      // racer is left off the podium.
      const step = steps[racer.rank - 1];
      if (!step) continue;
      this.podium.add(
        <Node {...step}>
          <ComHead data={racer} y={58} scale={1.1} />
          <Caption string={shortName(racer)} fontSize={24} y={-26} components={[use(Fit, { width: 160 })]} />
        </Node>,
      );
    }
    this.hasFailed = raceStatus() === RaceStatus.failed;
    if (this.hasFailed) this.showFailure();
  }

  /** Once the prize has been claimed, the race is over for the player. */
  override draw() {
    if (this.hasFailed) return;
    if (raceStatus() === RaceStatus.finished) this.showPrize();
    else this.showFarewell();
  }

  /**
   * Replaces the whole content of the block. Undefined entries are dropped, so a caller can pass a
   * part that may be absent without testing for it first.
   */
  private show(...nodes: (Node | undefined)[]) {
    this.block.removeChildren();
    for (const node of nodes) if (node) this.block.add(node);
  }

  private showFailure() {
    this.show(
      <Name text="ui_selectionNew13" fontSize={40} />,
      <Line {...note} text="ui_selectionNew14" />,
      <TextButton
        name="BtnKeepTrying"
        ref={closing}
        text="ui_selectionNew15"
        colour="orange"
        onClick={() => this.close()}
      />,
    );
    // Sent as soon as the notice is shown and not from the button, which does nothing but close
    // the view.
    submit(ServerMsg.selection_new_leave, {}, { onReply: storeRace });
  }

  /** A player who is missing from the list is shown no place and no prize. */
  private showPrize() {
    const { list, rankRewards } = this.data;
    const own = list.find(({ uid }) => uid === LoginData.uid);
    // The rewards are ordered by rank, so rank 2 reads rankRewards[1]. A rank beyond the end of
    // that list gives undefined, and the reward row is left out while the place is still shown.
    const prize = own && rankRewards[own.rank - 1];
    this.show(
      own && (
        <Name name="Place" text="ui_selectionNew19" values={{ 1: own.rank }} fontSize={44} color={colours.orangeEdge} />
      ),
      prize && <RewardRow rewards={Object.fromEntries(prize.rewardsList.map(({ type, val }) => [type, val]))} />,
      <TextButton name="BtnClaim" text="ui_lost16" onClick={() => this.claimPrize()} />,
    );
  }

  private claimPrize() {
    claim(
      ServerMsg.selection_new_got_rewards,
      {},
      {
        onReply: (reply) => {
          // Stored before the redraw, because draw reads the stored status. The view may be gone
          // when the reply arrives: the race is then still stored and just the redraw is skipped.
          storeRace(reply);
          if (this.isValid) this.draw();
        },
      },
    );
  }

  private showFarewell() {
    const addFriends = () => {
      // The view closes without waiting for the reply, and nothing here depends on it.
      submit(ServerMsg.selection_new_add_friend, {});
      this.close();
    };
    this.show(
      <Line {...note} text="ui_selectionNew16" color={colours.text} />,
      <Layout type="row" align="center" spacing={24} height={96}>
        <TextButton name="BtnLeave" ref={closing} text="ui_selectionNew17" colour="blue" onClick={() => this.close()} />
        <TextButton name="BtnAddFriend" text="ui_selectionNew18" onClick={addFriends} />
      </Layout>,
    );
  }
}
