/*
 * Draws one row of the friend list and starts a visit when the row or its button is tapped. A
 * Deadline fed from the entry decides whether the row shows its shots or a running clock, and its
 * end rebuilds the row. A visit begins with a request; the reply is written into the shared
 * slingshot state, and two events then tell the board to change islands.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, ComHead, colours, Fit, Line, Name, TextButton, TimeLabel } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatClock } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Node, Sprite, use } from "#engine";
import { rowWidth } from "./rowWidth.ts";
import { boxImage, SlingshotProxy, slingshot } from "./SlingshotProxy.ts";
import type { SlingshotFriendEntry } from "./wire.ts";

const hideList = () => UIView._ins.hideView(ViewType.SlingshotFriendView);

/**
 * A tap on the friend who is already shown just closes the list. Otherwise the shared state
 * changes only inside the reply callback, so the present island stays until the new one is known.
 */
function enterIsland({ uid, headImg, name, prestige, quality }: SlingshotFriendEntry) {
  if (uid === slingshot.SlingshotEnterFid) return hideList();
  HttpServer._ins.getReq(ServerMsg.slingshot_friend_show, { fid: uid }, (reply) => {
    // The board may have been closed while the request was under way. Its onClose has then set the
    // owner back to home, and a late reply must not turn that into a visit again.
    if (!UIView._ins.isShow(ViewType.SlingshotView)) return;
    slingshot.SlingshotEnterFid = uid;
    // The row's quality is out of date when the friend has found a new island since.
    SlingshotProxy.takeIsland({ ...reply, quality: reply.quality ?? quality });
    // Set apart from takeIsland, which copies just quality, boxes and refreshRemain. It has to be
    // there before the events, as the board refuses shots on a visit when it is below 1.
    slingshot.SlingshotData.canAttackCnt = reply.canAttackCnt;
    EventCenter.dispatchEvent(EventConst.SlingshotEnterFriend);
    EventCenter.dispatchEvent(EventConst.SlingshotRefreshOtherHead, { headImg, name, prestige });
    hideList();
  });
}

/** A friend's island: its boxes, or how long it still waits for new ones. */
export class SlingshotFriendItem extends BaseItem<SlingshotFriendEntry> {
  private readonly cooling = new Deadline({ owner: this, onEnd: () => this.endCooling() });

  override render() {
    const enter = use(Button, { onClick: () => enterIsland(this.data), pressedScale: 0.97 });
    return <Sprite src="image/kit/row" size={[rowWidth, 140]} components={[enter]} />;
  }

  /**
   * Builds the content anew for each entry, because the layout depends on the countdown: the name
   * sits at y 3 when the wait is over and at y 24 when the clock needs the space below it.
   */
  override onData() {
    const friend = this.data;
    // Must come before the nodes are built, since they read cooling.isOver and the TimeLabel takes
    // the same Deadline.
    this.cooling.set(friend.refreshRemain, friend);
    this.node.removeChildren();
    this.node.add(
      <Node>
        <ComHead number="prestige" noPrestige="0000" data={friend} x={-218} y={9} scale={0.85} />
        <Name
          ref={(label) => DataProxy.setName(friend, label, 10)}
          fontSize={30}
          anchor={[0, 0.5]}
          x={-156}
          y={this.cooling.isOver ? 3 : 24}
          components={[use(Fit, { width: 170 })]}
        />
        <Sprite src={boxImage(friend.quality)} size={[88, 88]} x={82} y={4} />
        {this.cooling.isOver ? this.renderBoxMark() : this.renderCooling()}
        <TextButton
          name="BtnGo"
          text="slingshot21"
          colour="orange"
          isSmall
          size={[136, 72]}
          x={200}
          onClick={() => enterIsland(friend)}
        />
      </Node>,
    );
  }

  /**
   * A stopped countdown cannot fire endCooling and rebuild a row that has been put away.
   */
  override stash() {
    this.cooling.stop();
  }

  /**
   * With 3 shots left the mark reads "x3"; with 0 it is built but inactive.
   */
  private renderBoxMark() {
    const shots = this.data.canBeAttackCnt;
    return <Caption name="BoxMark" string={`x${shots}`} fontSize={26} x={108} y={-26} active={shots > 0} />;
  }

  private renderCooling() {
    return (
      <Node name="Cooling" y={-22}>
        <Line text="slingshot35" fontSize={24} anchor={[0, 0.5]} x={-156} />
        <TimeLabel
          fontSize={24}
          color={colours.text}
          anchor={[0, 0.5]}
          x={-74}
          format={formatClock}
          deadline={this.cooling}
        />
      </Node>
    );
  }

  /**
   * Writes the end of the wait into the entry itself, so that onData, which reads it again, finds
   * no time left and draws the shots in place of the clock.
   */
  private endCooling() {
    this.data.refreshRemain = 0;
    this.onData();
  }
}
