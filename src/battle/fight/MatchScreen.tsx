/*
 * Plays the search for an opponent on a skeleton curtain, then opens that curtain. The search
 * hangs both players and a caption on the screen and remembers them in the pieces list, so that
 * opening can remove them before the curtain moves. A caller may open without searching; the list
 * is then empty and just the curtain's animation plays. The battle view destroys the screen's node
 * once it has opened.
 */
import { Caption, ComHead, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { getHeadImgCount, URLHeadImg } from "#core/utils/heads.ts";
import { anyBelow } from "#core/utils/random.ts";
import { Component, Mask, Node, Skeleton, Sprite, tween } from "#engine";
import { formatPower, smashSpines } from "../model/PetSmashProxy.ts";
import type { BattlePlayer } from "./wire.ts";

interface Entrant {
  player: BattlePlayer;
  score: number;
}

const headSize = 104;
const headsInColumn = 5;

/**
 * The 1 is added so that the numbering starts at 1 rather than 0.
 */
const anyHead = () => URLHeadImg(1 + anyBelow(getHeadImgCount()));

const Power = ({ score }: { score: number }) => (
  <Caption string={formatPower(score)} fontSize={28} y={-84} color={0xffe680} />
);

/** The curtain before a fight, on which the opponent is searched. */
export class MatchScreen extends Component {
  private curtain!: Skeleton;
  private pieces: Node[] = [];

  override render() {
    return (
      <Node name="Match">
        <Skeleton ref={(curtain) => (this.curtain = curtain)} src={`${smashSpines}match`} />
      </Node>
    );
  }

  /** Shows the player, and a reel of heads that stops at the opponent. */
  async search(own: Entrant, other: Entrant) {
    SoundManager._ins.playEffect(SoundType.petSmash_match);
    // One head more than headsInColumn: the heads sit at y 0, -104 and so on down to -520, so a
    // shift of 5 * 104 = 520 brings the last one into the mask.
    const column = (
      <Node>
        {Array.from({ length: headsInColumn + 1 }, (_, row) => (
          <Sprite src={anyHead()} size={[headSize, headSize]} y={-row * headSize} />
        ))}
      </Node>
    );
    const reel = (
      <Mask name="OtherSearchNode" size={[headSize, headSize]}>
        {column}
      </Mask>
    );
    // Starts at scale 0, hidden until the reel has stopped.
    const head = <ComHead name="OtherHead" data={other.player} scale={0} />;
    const look = { outlineColor: colours.pillEdge, outlineWidth: 5 };
    // The first two pieces hang on points of the skeleton and follow its animation, while the
    // caption hangs on the screen's own node. That is why they are tracked in a list instead of
    // being found under one parent.
    this.pieces = [
      this.curtain.point("tx01").add(
        <Node name="SelfNode" scale={1.5}>
          <ComHead data={own.player} />
          <Power score={own.score} />
        </Node>,
      ),
      this.curtain.point("tx02").add(
        <Node name="OtherNode" scale={1.5}>
          {reel}
          {head}
          <Power score={other.score} />
        </Node>,
      ),
      this.node.add(
        <Node name="TipSearch">
          <Caption {...look} text="ui_pets248" fontSize={60} y={520} />
          <Caption {...look} text="ui_pets249" fontSize={38} y={-500} />
        </Node>,
      ),
    ];
    this.curtain.play("animation1");
    await tween(column)
      .to(0.6, { y: headsInColumn * headSize })
      .set({ y: 0 })
      .repeat(1 + anyBelow(2))
      .played();
    await tween(head).to(0.2, { scale: 1 }, "backOut").played();
    // The reel goes only after the opponent's head has popped up over it, so the frame is not
    // empty in between.
    reel.destroy();
    await this.after(0.5);
  }

  /** Draws the curtain aside. */
  open() {
    for (const piece of this.pieces) piece.destroy();
    return this.curtain.played("animation2");
  }
}
