/*
 * Draws one row of the league's rankings: the player, their team's power and a small badge of
 * their grade. The badge has two forms, since a king's grade counts stars without a stage, while
 * other grades show a stage over a row of stars. The list in `PetSmashRankView` takes its width
 * from here, so rows and list stay equally wide.
 */
import { Caption, colours, Line } from "#core/kit/index.ts";
import { RankRow } from "#core/kit/ranks/RankRow.tsx";
import { i18n } from "#core/text/i18n.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { Node, Sprite } from "#engine";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import type { Standing } from "../league/wire.ts";
import { getGradeIcon, getStageString, isKing, mainImage, starsPerStage } from "../model/PetSmashProxy.ts";
import type { PetBattleRankEntry } from "./wire.ts";

export const rankWidth = 620;

const Star = ({ isLit, x }: { isLit: boolean; x: number }) => (
  <Sprite name="Star" src={mainImage(`icon_star${Number(isLit)}`)} scale={0.85} x={x} y={-34} />
);

/**
 * A king gets one lit star and a number, such as x12. Otherwise a star is lit while `star` exceeds
 * its index: with 2 stars of three, those at x -34 and 0 are lit and the one at 34 is not. These
 * offsets centre the row only for three stars.
 */
const SmallGrade = ({ standing: { grade, stage, star } }: { standing: Standing }) => (
  <Node name="Grade" size={[110, 110]}>
    <Sprite src={getGradeIcon(grade)} fit={[84, 84]} y={16} />
    {isKing(grade)
      ? [<Star isLit x={-28} />, <Caption name="StarCount" string={`x${star}`} fontSize={26} x={18} y={-34} />]
      : [
          <Sprite src="image/kit/dark_24" size={[44, 26]} y={-9}>
            <Caption name="Stage" string={getStageString(stage)} fontSize={22} outlineWidth={0} />
          </Sprite>,
          ...Array.from({ length: starsPerStage }, (_, index) => <Star isLit={star > index} x={34 * (index - 1)} />),
        ]}
  </Node>
);

export const PetSmashRankItem = ({ entry }: { entry: PetBattleRankEntry }) => (
  <RankRow
    width={rankWidth}
    rank={entry.rank}
    unlisted="ui_pets256"
    player={entry.player}
    from={PlayerInfoFrom.FromRank}
    opensOwnCard
    action={<SmallGrade standing={entry} />}
  >
    <Sprite src={genderUrl(entry.player.gender ?? 0)} fit={[28, 28]} />
    <Line name="Power" string={i18n.t("ui_pets372") + formatNumExp(entry.score)} fontSize={24} color={colours.tab} />
  </RankRow>
);
