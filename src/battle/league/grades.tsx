import { Caption, colours } from "#core/kit/index.ts";
import { type Label, Node, type NodeProps, Sprite } from "#engine";
import {
  getGradeIcon,
  getGradeName,
  getGradeTitleBg,
  isKing,
  smashImages,
  starsPerStage,
} from "../model/PetSmashProxy.ts";
import type { Standing } from "./wire.ts";

export const starImage = `${smashImages}image/star`;
export const starX = (index: number) => 76 * (index - (starsPerStage - 1) / 2);

/** The hollows of a stage's stars, of which `count` are filled. */
export const Stars = ({ count, ...place }: NodeProps & { count: number }) => (
  <Node name="Stars" {...place}>
    {Array.from({ length: starsPerStage }, (_, index) => (
      <Sprite src={index < count ? starImage : `${starImage}_empty`} x={starX(index)} />
    ))}
  </Node>
);

interface TitleProps extends NodeProps {
  standing: Standing;
  labelRef?: (label: Label) => void;
}

/** A grade's name on the ribbon of its colour. */
export const GradeTitle = ({ standing: { grade, stage }, labelRef, ...place }: TitleProps) => (
  <Sprite src={getGradeTitleBg(grade)} size={[350, 72]} {...place}>
    <Caption
      name="GradeName"
      ref={labelRef}
      string={getGradeName(grade, stage)}
      fontSize={38}
      y={3}
      outlineColor={colours.pillEdge}
    />
  </Sprite>
);

/** The badge with name and stars; the king grade has a count of stars instead. */
export const GradeDisplay = ({ standing }: { standing: Standing }) => (
  <Node>
    <Sprite src={getGradeIcon(standing.grade)} y={60} />
    {isKing(standing.grade) ? (
      <Node name="King" y={-100}>
        <Sprite src={starImage} x={-36} />
        <Caption string={String(standing.star)} fontSize={52} anchor={[0, 0.5]} x={10} />
      </Node>
    ) : (
      <Node>
        <GradeTitle standing={standing} size={[270, 72]} y={-70} />
        <Stars count={standing.star} y={-140} scale={0.9} />
      </Node>
    )}
  </Node>
);
