/*
 * Shows one number under a cover, and leaves all the scratching to its base class. The refs that
 * `init` writes through are filled by `render`, so a render has to come first.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { ScratchBase } from "#core/kit/scratch/ScratchBase.tsx";
import { type Label, Sprite } from "#engine";
import { ScratchField, twoDigits } from "./ScratchField.ts";

/** The number that wins. */
export class ScratchLuckyNumber extends ScratchField {
  protected readonly enough = 0.4;
  private number!: Label;

  override render() {
    return (
      <Sprite src="image/dice/scratch/well" size={[216, 96]}>
        <Caption
          name="NumberNode"
          ref={(label) => (this.number = label)}
          fontSize={60}
          color={0xffe65c}
          outlineColor={colours.orangeEdge}
        />
        <ScratchBase ref={(cover) => (this.cover = cover)} size={[200, 80]} cover="image/dice/scratch/cover_lucky" />
      </Sprite>
    );
  }

  init(luckNum: number) {
    this.number.string = twoDigits(luckNum);
    // Puts the cover back and accepts touches again, so one field can serve card after card.
    this.reset();
  }
}
