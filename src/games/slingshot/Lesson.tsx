import { Caption } from "#core/kit/index.ts";
import { Component, Node, Sprite, tween } from "#engine";
import { isInShootingLesson, lessonStep, SlingshotProxy, slingshot } from "./SlingshotProxy.ts";
import { lessonStage } from "./wire.ts";

const handY = { rest: -421.535, pulled: -556.804 };

/** The board's part of the lesson: the hint how to pull, and the talks after the first hits. */
export class Lesson extends Component {
  override render() {
    return <Node />;
  }

  /** Shows the hint, if the player is still learning to shoot. */
  showHint() {
    this.hideHint();
    if (!isInShootingLesson()) return;
    const tips = this.node.add(<Caption name="guideTips" text="slingshot33" fontSize={34} y={-215} />);
    const hand = this.node.add(
      <Sprite name="guideHand" src="image/slingshot/hand" anchor={[0.4, 0.6]} x={10} y={handY.rest} />,
    );
    tween(tips).to(0.6, { opacity: 0 }).to(0.6, { opacity: 255 }).repeat().start();
    tween(hand).to(1, { y: handY.pulled }).to(0.1, { y: handY.rest }).repeat().start();
  }

  hideHint() {
    this.node.removeChildren();
  }

  /** Goes on at the stage that the server keeps: after a hit, and after a closed game. */
  resume(refreshBtn: Node) {
    const { guide } = slingshot.SlingshotData;
    this.showHint();
    if (guide > 0 && isInShootingLesson()) SlingshotProxy.showGuide(null, guide, SlingshotProxy.hideGuide);
    if (guide !== lessonStage.refreshDue) return;
    SlingshotProxy.showGuide(null, lessonStep.fewBoxesLeft, () => {
      SlingshotProxy.hideGuide();
      slingshot.tempGuide = true;
      SlingshotProxy.showGuide(refreshBtn, lessonStep.openRefresh);
    });
  }
}
