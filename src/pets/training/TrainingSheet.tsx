/*
 * Lays out one pet's present values on the left of an arrow and its next ones on the right, with
 * the cost below. It holds no state: `PetsTrainView` builds a new sheet at each selection, so the
 * coin counts and the training limit are those of that moment. `Change` draws one line of the
 * comparison, used for the attributes and for the score alike.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Fit, Ground, Line, Name, PetsQualityItem } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Layout, Node, Sprite, use } from "#engine";
import { PetTrainRewardCell } from "../details/PetTrainRewardCell.tsx";
import { attributeNames, formatAttribute } from "../details/parts.tsx";
import { TrainingCondition } from "../details/TrainingCondition.tsx";
import { pet } from "../model/PetsProxy.ts";
import type { PetTrainEntry } from "../wire.ts";

/**
 * Shared by the quality badges and the rows of `Change`, which keeps all arrows in one column at x
 * 180.
 */
const arrow = (y: number) => <Sprite src="image/pets/details/arrow" x={180} y={y} scale={0.6} />;

/**
 * Both values are fitted to a fixed width, so that long numbers do not run into the arrow or over
 * the edge.
 */
const Change = ({ text, now, next, y }: { text: TextKey; now: string; next: string; y: number }) => (
  <Node>
    <Line text={text} x={-16} y={y} anchor={[0, 0.5]} />
    <Name string={now} x={108} y={y} fontSize={26} components={[use(Fit, { width: 96 })]} />
    {arrow(y)}
    <Name string={next} x={260} y={y} fontSize={26} color={colours.stamp} components={[use(Fit, { width: 110 })]} />
  </Node>
);

/** A pet now and after its next step, and what the step needs. The pet's figure stands in the room at the left. */
export function TrainingSheet({ entry, hasCondition }: { entry: PetTrainEntry; hasCondition: boolean }) {
  // The attribute rows stand at 156, 102 and 48, and the score at −6 continues the same step of
  // 54, so a fourth attribute would cover it. `prop` and `nextProp` need a value for each of
  // `attributeNames`. At most three needs are drawn, each next to what the player owns.
  const { name, prop, nextProp, score, nextScore, nextQuality, nextQualityLvl, need } = entry;
  return (
    <Node size={[700, 560]}>
      <Ground src="image/kit/row" />
      <Sprite src="image/pets/scenes/training" x={-186} y={102} />
      <Caption name="Name" string={name} x={-186} y={232} fontSize={34} components={[use(Fit, { width: 260 })]} />
      <PetsQualityItem data={entry} x={84} y={226} />
      {arrow(226)}
      <PetsQualityItem data={{ quality: nextQuality, qualityLvl: nextQualityLvl }} x={266} y={226} />
      {attributeNames.map((text, index) => (
        <Change
          text={text}
          now={formatAttribute(prop[index]!)}
          next={formatAttribute(nextProp[index]!)}
          y={156 - 54 * index}
        />
      ))}
      <Change text="ui_pets17" now={String(Math.floor(score))} next={String(Math.floor(nextScore))} y={-6} />
      {hasCondition && (
        <TrainingCondition
          of={entry}
          count={entry.canTrainCnt}
          limit={pet.trainData.canTrainLimit}
          tones={[0x1ad224, 0xff0000]}
          y={-88}
        />
      )}
      <Sprite src="image/kit/dialog_field" size={[668, 148]} y={-188} />
      <Layout type="row" align="center" spacing={30} height={140} y={-192}>
        {need.slice(0, 3).map(({ type, num }) => (
          <PetTrainRewardCell data={{ type, needNum: num, haveNum: DataProxy.getCoinsCnt(type), scale: 0.76 }} />
        ))}
      </Layout>
    </Node>
  );
}
