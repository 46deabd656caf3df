/*
 * Shows the texts around the board. The owner drives it: it sets `closing` for the clock, assigns
 * `onRoundEnd`, and calls `showOtherHead` with a friend's data or with nothing. The title bar is
 * built once in `render`, while the friend's head and the help bubble are made when asked for and
 * thrown away afterwards.
 */
import { Deadline } from "#core/data/Deadline.ts";
import type { Payload } from "#core/declared.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, ComHead, colours, Fit, HudButton, Line, Name } from "#core/kit/index.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { ViewType } from "#core/tables/ViewType.ts";
import { fitLiuhaiping } from "#core/utils/nodes.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { formatEventLeft } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, fill, Node, Sprite, tween, use } from "#engine";
import { slingshot } from "./SlingshotProxy.ts";

/** What the board tells: its title, the event's clock, the visited friend and the help bubble. */
export class BoardSigns extends Component {
  onRoundEnd = () => {};
  /**
   * The pill in the title bar shows this deadline. `onEnd` goes through an arrow function, so an
   * `onRoundEnd` assigned later is still the one that gets called.
   */
  readonly closing = new Deadline({ owner: this, onEnd: () => this.onRoundEnd() });
  /**
   * Stays in the tree for good; only its content changes, and it is empty when no friend is shown.
   */
  private readonly headHolder = <Node y={-150} />;
  /**
   * Set only while the help bubble is open.
   */
  private maskNode?: Node;

  override render() {
    const topNode = (
      <Node name="topNode" size={[750, 80]} margins={{ centerX: 0, top: 0 }}>
        <Caption
          text="slingshot1"
          fontSize={40}
          outlineColor={colours.blueEdge}
          x={-274}
          components={[use(Fit, { width: 170 })]}
        />
        <TimePill
          size={[380, 50]}
          x={20}
          isPlain
          time={{ name: "actTime", fontSize: 24, format: formatEventLeft, deadline: this.closing }}
        />
        <HudButton
          name="helpBtn"
          icon="image/slingshot/help"
          text="park5"
          x={282}
          y={-22}
          scale={0.85}
          onClick={() => openView(ViewType.SlingshotHelpView)}
        />
      </Node>
    );
    fitLiuhaiping(topNode);
    return (
      <Node margins={fill}>
        {topNode}
        {this.headHolder}
      </Node>
    );
  }

  /**
   * The old head goes first, before the check, so a call without a friend clears the place and a
   * second friend never lies over the first.
   */
  showOtherHead(friend: Payload<"SlingshotRefreshOtherHead">) {
    this.headHolder.removeChildren();
    if (!friend) return;
    const { headImg, name, prestige } = friend;
    // The payload is not asked for an id: the player's card opens for `SlingshotEnterFid` as it
    // stands at the tap.
    const onClick = () => ViewManager._ins.showPlayerInfoView(slingshot.SlingshotEnterFid);
    this.headHolder.add(
      <Sprite name="otherHeadBroad" src="image/kit/row" size={[330, 124]} components={[use(Button, { onClick })]}>
        <ComHead number="prestige" data={{ uid: 0, headImg, prestige }} x={-102} y={8} scale={0.8} />
        <Name
          name="otherName"
          string={ReplaceCharEx(name, 10, "...")}
          fontSize={30}
          x={52}
          y={3}
          components={[use(Fit, { width: 190 })]}
        />
      </Sprite>,
    );
  }

  /** Shows the help bubble for three seconds; any tap closes it. */
  showHelp() {
    // Without this, a second call would overwrite `maskNode` and leave the earlier mask on the
    // board with nothing to refer to it.
    this.hideHelp();
    const helpNode = (
      <Sprite name="helpNode" src="image/kit/info" size={[600, 96]} anchor={[0.9, 1]} x={240} y={512} scale={0}>
        <Line text="slingshot50" color={colours.text} x={-240} y={-46} />
      </Sprite>
    );
    // The mask fills the board to catch the tap, and the bubble is its child, so destroying the
    // mask removes both.
    this.maskNode = this.node.add(
      <Node name="maskNode" margins={fill} touch={{ end: () => this.hideHelp() }}>
        {helpNode}
      </Node>,
    );
    // The bubble grows for 0.3 seconds and then waits 3, so it closes about 3.3 seconds after the
    // call unless a tap comes first.
    tween(helpNode)
      .to(0.3, { scale: 1 }, "backOut")
      .delay(3)
      .call(() => this.hideHelp())
      .start();
  }

  hideHelp() {
    // With no bubble open this does nothing. Clearing the field keeps a later call from destroying
    // the same node twice.
    this.maskNode?.destroy();
    this.maskNode = undefined;
  }
}
