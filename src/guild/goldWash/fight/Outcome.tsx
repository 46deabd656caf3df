/*
 * Builds the body shared by the dialogs for a won and a lost attack: a picture on a desert, a
 * phrase about the opponent and a board with the holder's share. `isWon` chooses bright or dull
 * images and adds the rays; the caller chooses the phrase and its values.
 */
import { Rays } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { toPercent } from "#core/utils/numbers.ts";
import { Node, type PhraseValues, RichText, Sprite, tween } from "#engine";
import { Column } from "../block/parts.tsx";
import { configOf } from "../blocks.ts";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashBlockRecord } from "../wire.ts";

interface Props {
  isWon: boolean;
  text: TextKey;
  values: PhraseValues;
  block: GoldWashBlockRecord;
}

/** The picture and the words of an attack's result. */
export function Outcome({ isWon, text, values, block }: Props) {
  const picture = <Sprite src={goldWashImages + (isWon ? "result_won" : "result_lost")} scale={0.4} />;
  // Grows the picture from 0.4 to full size, slightly overshooting. It starts while the component
  // is built, so callers create it on opening.
  tween(picture).to(0.45, { scale: 1 }, "backOut").start();
  return (
    <Column>
      <Node size={[580, 280]}>
        <Sprite src={goldWashImages + (isWon ? "desert" : "desert_dull")} />
        {isWon && <Rays side={270} />}
        {picture}
      </Node>
      <RichText name="Outcome" text={text} values={values} fontSize={30} lineHeight={46} maxWidth={560} />
      <Sprite src={`${goldWashImages}board`} size={[540, 68]}>
        <RichText
          name="Share"
          text="guildGoldWash43"
          values={{ 1: toPercent(configOf(block).ownerPer) }}
          fontSize={26}
        />
      </Sprite>
    </Column>
  );
}
