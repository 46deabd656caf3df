/*
 * Builds the league part of a player card in one of three forms. Without a best grade there is
 * only a notice; with a best grade alone, it stands in the middle above a line of text; with a
 * current grade too, both stand side by side above the score and the lineup. Everything is added
 * to one background sprite, which is returned as soon as nothing more applies.
 */
import { getGradeIcon, getGradeName, isKing, smashImages } from "#battle/model/PetSmashProxy.ts";
import { Empty, Fit, Line, Name, PetTile } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { Node, Sprite, use } from "#engine";
import { explainsPet } from "#pets/details/explainsPet.ts";
import type { LeagueStanding } from "./wire.ts";

interface GradeProps {
  title: TextKey;
  grade: number;
  stage: number;
  star: number;
  x: number;
}

/**
 * The star count is drawn only for grades that isKing accepts; for others, star has no effect.
 */
const Grade = ({ title, grade, stage, star, x }: GradeProps) => (
  <Node name="Grade" x={x} y={105}>
    <Sprite src={getGradeIcon(grade)} fit={[110, 110]} x={-80} />
    <Line text={title} fontSize={22} x={50} y={34} />
    <Name
      string={getGradeName(grade, stage, isKing(grade))}
      fontSize={28}
      x={50}
      components={[use(Fit, { width: 150 })]}
    />
    {isKing(grade) && <Sprite src={`${smashImages}image/star`} fit={[32, 32]} x={30} y={-36} />}
    {isKing(grade) && <Name string={String(star)} fontSize={26} anchor={[0, 0.5]} x={52} y={-36} />}
  </Node>
);

/** A player's current and best grade in the pet battle league, and their lineup. */
export function LeagueArea({ pet }: { pet?: LeagueStanding }) {
  const area = <Sprite name="League" src="image/kit/dialog_field" size={[620, 360]} />;
  // A missing standing and a best grade of 0 end here alike.
  if (!pet?.historyHighGrade) {
    area.add(<Empty text="ui_pets505" y={15} />);
    return area;
  }
  const { grade, stage, star, historyHighGrade, historyHighStage, historyHighStar, score, list } = pet;
  area.add(
    <Grade
      title="friend_gradeBest"
      grade={historyHighGrade}
      stage={historyHighStage}
      star={historyHighStar}
      x={grade ? 155 : 0}
    />,
  );
  if (!grade) {
    area.add(<Line text="ui_pets506" fontSize={28} y={-60} />);
    return area;
  }
  // Tiles stand 99 apart and are centred for any count: three at -99, 0 and 99, two at -49.5 and
  // 49.5.
  area.add(
    <Node>
      <Grade title="friend_gradeNow" grade={grade} stage={stage} star={star} x={-145} />
      <Name text="friend_lineupScore" values={{ 1: formatNumExp(Math.floor(score)) }} fontSize={28} y={5} />
      {list.map((member, index) => (
        <PetTile
          data={member}
          components={[explainsPet(member)]}
          scale={0.47}
          x={(index - (list.length - 1) / 2) * 99}
          y={-95}
        />
      ))}
    </Node>,
  );
  return area;
}
