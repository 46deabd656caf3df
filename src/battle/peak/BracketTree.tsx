import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, ComHead, Fit, type PlayerHeadInfo } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { Node, type NodeProps, Sprite, use, type Vec2 } from "#engine";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import { type BracketPlace, placesOf } from "./bracket.ts";
import { PetPeakShowHistory, peakImages, petPeak } from "./PetPeakProxy.ts";
import { inks, ReplayButton } from "./pieces.tsx";
import type { PetPeakBracket } from "./wire.ts";

const mirrored = (half: Vec2[]) => [...half.map(({ x, y }) => ({ x: -x, y })), ...half];

/** Two halves that meet in the middle, under the winner. */
const spots: Vec2[][] = [
  mirrored([255, 85, -85, -255].map((y) => ({ x: 304, y }))),
  mirrored([170, -170].map((y) => ({ x: 166, y }))),
  mirrored([{ x: 72, y: 0 }]),
  [{ x: 0, y: 200 }],
];

const lineWidth = 8;

/** Joins a place to one of the next column: across to half-way, up or down, and across again. */
function Link({ column, index, next }: { column: number; index: number; next: number }) {
  const [from, to] = [spots[column]?.[index], spots[column + 1]?.[next]];
  if (!from || !to) return <Node />;
  const bend = [(from.x + to.x) / 2, from.x, to.x][column]!;
  const stretch = (a: Vec2, b: Vec2) => (
    <Sprite
      src={`${peakImages}line`}
      color={0xffd84d}
      size={[Math.abs(a.x - b.x) + lineWidth, Math.abs(a.y - b.y) + lineWidth]}
      x={(a.x + b.x) / 2}
      y={(a.y + b.y) / 2}
    />
  );
  const [first, second] = [
    { x: bend, y: from.y },
    { x: bend, y: to.y },
  ];
  return <Node name="Link">{[stretch(from, first), stretch(first, second), stretch(second, to)]}</Node>;
}

function PetPeakMatchHead({ column, index, entry, isOut }: BracketPlace) {
  const emptySeat: PlayerHeadInfo = { uid: -1, name: i18n.t("ui_peak_emptySeat"), headImg: "1", gender: -1 };
  const player = petPeak.Data.players[entry?.uid ?? 0] ?? emptySeat;
  const { uid, name = "", gender = -1 } = player;
  return (
    <Node name="PetPeakMatchHead" {...spots[column]?.[index]}>
      {column === 3 && <Sprite src={`${peakImages}crown`} y={74} />}
      {player === emptySeat ? (
        <Sprite src={`${peakImages}seat`} scale={0.86} />
      ) : (
        <ComHead name="Head" from={PlayerInfoFrom.FromRank} data={player} scale={0.8} grey={isOut} />
      )}
      <Caption
        {...inks.onStadium}
        ref={(label) => DataProxy.setName({ uid, name }, label, 10)}
        fontSize={22}
        y={-62}
        components={[use(Fit, { width: 130 })]}
      />
      {gender >= 0 && <Sprite src={genderUrl(gender)} fit={[28, 28]} x={-38} y={-32} />}
      {Boolean(entry?.uid && entry.fightId) && (
        <ReplayButton scale={0.58} x={42} y={36} onClick={() => PetPeakShowHistory(entry!.fightId, entry!.win)} />
      )}
    </Node>
  );
}

/** A knockout of eight. Only the ways that players have taken show, and those who are out are grey. */
export function BracketTree({ bracket, ...place }: NodeProps & { bracket: PetPeakBracket | null | undefined }) {
  const places = placesOf(bracket);
  return (
    <Node name="Bracket" {...place}>
      <Sprite src={`${peakImages}cup`} y={-220} />
      {places.map(
        ({ column, index, next }) => next !== undefined && <Link column={column} index={index} next={next} />,
      )}
      {places.map(PetPeakMatchHead)}
    </Node>
  );
}
