import { Caption, colours } from "#core/kit/index.ts";
import { Button, Component, Node, Sprite, stopTweens, tween, use, type Vec2 } from "#engine";
import { jigsaws, pieceImage, universalImage } from "./JigsawProxy.ts";
import { pieceNumbers, Slot } from "./wire.ts";

const cell = 196;
/** A piece's picture has room for the knobs around its cell. */
const pieceSide = 277.7;
const middleY = 70.755;

/** The centres of the slots, by number from 1. */
export const jigsawsPos: Vec2[] = [1, 0, -1].flatMap((row) =>
  [-1, 0, 1].map((column) => ({ x: column * cell, y: middleY + row * cell })),
);

/** Seconds between the flights of pieces that are placed together. */
const flightGap = 0.12;
/** Flights get quicker as the picture fills. */
export const flightSeconds = (filledBefore: number) => 0.25 - 0.01 * filledBefore;

const towardsMiddle = (value: number) => (value > 0 ? Math.max(0, value - 100) : Math.min(0, value + 100));

/** One of the nine places of the picture. */
class JigsawSlot extends Component {
  number = 0;
  onClick = () => {};
  private readonly button = use(Button, { onClick: () => this.onClick(), pressedScale: 1 });
  private piece!: Sprite;
  private numberMark!: Node;
  private overlay!: Node;

  override render() {
    return (
      <Node size={[cell, cell]} components={[this.button]}>
        <Sprite name="Piece" ref={(piece) => (this.piece = piece)} size={[pieceSide, pieceSide]} />
        <Node ref={(mark) => (this.numberMark = mark)} />
        <Sprite
          name="Overlay"
          ref={({ node }) => (this.overlay = node)}
          src={universalImage}
          fit={[60, 60]}
          x={54}
          y={-54}
        />
      </Node>
    );
  }

  private get state() {
    return jigsaws.JigsawsData.pieces[this.number - 1];
  }

  draw() {
    this.showPiece(Boolean(this.state));
    this.showOverlay(false);
  }

  /** While a universal piece is being placed, the overlay blinks on empty slots instead of marking filled ones. */
  showOverlay(isChoosing: boolean) {
    const { overlay } = this;
    stopTweens(overlay);
    overlay.opacity = 255;
    overlay.active = this.state === (isChoosing ? Slot.empty : Slot.universal);
    if (isChoosing && overlay.active) tween(overlay).to(0.6, { opacity: 0 }).to(0.6, { opacity: 255 }).repeat().start();
  }

  /** Flies the piece in over its neighbours. */
  animationPieceUse(delay: number, seconds: number) {
    const { x, y, parent } = this.node;
    const start = { x: towardsMiddle(x), y: towardsMiddle(y), opacity: 0, scale: 1.2 };
    const flier = parent!.add(<Sprite src={pieceImage(this.number)} size={[pieceSide, pieceSide]} {...start} />);
    this.button.enabled = false;
    this.showPiece(false);
    tween(flier)
      .delay(delay)
      .set({ opacity: 100 })
      .to(seconds, { x, y, scale: 1.1, opacity: 255 }, "quadIn")
      .call(() => {
        this.showPiece(Boolean(this.state));
        this.button.enabled = true;
        flier.destroy();
      })
      .start();
  }

  private showPiece(isFilled: boolean) {
    const { number, numberMark } = this;
    this.piece.src = isFilled ? pieceImage(number) : `image/jigsaw/jigsaw_gray_1_${number}`;
    numberMark.removeChildren();
    if (!isFilled) numberMark.add(<Caption string={String(number)} fontSize={72} outlineColor={colours.faint} />);
  }
}

/** The framed picture with its nine slots. */
export class JigsawPicture extends Component {
  onSlot: (number: number) => void = () => {};
  /** The slot states as last drawn. */
  private piecesList: Slot[] = [];
  private readonly slots: JigsawSlot[] = [];

  override render() {
    return (
      <Node name="Picture">
        <Sprite src="image/jigsaw/frame" size={[644, 652]} y={middleY - 4} />
        {pieceNumbers.map((number) => (
          <JigsawSlot
            name={`Slot${number}`}
            ref={(slot) => this.slots.push(slot)}
            number={number}
            onClick={() => this.onSlot(number)}
            {...jigsawsPos[number - 1]}
          />
        ))}
      </Node>
    );
  }

  draw() {
    this.piecesList = [...jigsaws.JigsawsData.pieces];
    for (const slot of this.slots) slot.draw();
  }

  /** Draws the record and flies the new pieces in. Returns the seconds that their staggered starts take. */
  refresh(): number {
    const before = this.piecesList;
    this.draw();
    let delay = 0;
    const filled = this.slots.filter((_, index) => this.piecesList[index]);
    for (const [filledBefore, slot] of filled.entries()) {
      if (before[slot.number - 1]) continue;
      slot.animationPieceUse(delay, flightSeconds(filledBefore));
      delay += flightGap;
    }
    return delay;
  }

  showOverlays(isChoosing: boolean) {
    for (const slot of this.slots) slot.showOverlay(isChoosing);
  }

  /** The number of the slot at a point of the stage. */
  slotAt(point: Vec2) {
    return this.slots.find(({ node }) => node.hit(point))?.number;
  }
}
