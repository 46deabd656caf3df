/*
 * Draws a knockout bracket of eight as four columns, from the outer seats to the winner's place in
 * the middle. placesOf turns the bracket into places with a column, an index and, where there is
 * one, the index in the next column. The tables of spots and sizes are indexed by the same column,
 * so the two must keep the same length. Heads come from petPeak.Data.players, and a spot without a
 * place or without a known player gets an empty seat.
 */
import type { Head } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, ComHead, Fit } from "#core/kit/index.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { Node, type NodeProps, Sprite, use, type Vec2 } from "#engine";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import { type BracketPlace, placesOf } from "./bracket.ts";
import { PetPeakShowHistory, peakImages, petPeak } from "./PetPeakProxy.ts";
import { inks, ReplayButton } from "./pieces.tsx";
import type { PetPeakBracket } from "./wire.ts";

/**
 * Puts the left copies before the right ones, each half from top to bottom. This order lets
 * Math.floor(index / 2) stay on its side: index 5 of the first column is on the right at y 100,
 * and leads to index 2 of the second, on the right at y 181.
 */
const mirrored = (half: Vec2[]) => [...half.map(({ x, y }) => ({ x: -x, y })), ...half];

/** Two halves that meet in the middle, under the winner. */
const spots: Vec2[][] = [
  mirrored([262, 100, -62, -224].map((y) => ({ x: 298, y }))),
  mirrored([181, -143].map((y) => ({ x: 184, y }))),
  mirrored([{ x: 112, y: 24 }]),
  [{ x: 0, y: 210 }],
];
/** The heads grow with every round. */
const sizes = [0.76, 0.8, 1.04, 1.3];
const halfHead = 58;

/**
 * Added to both lengths of a stretch, so that a level or upright one still has a thickness and the
 * corners close.
 */
const lineWidth = 8;
/**
 * Halfway between the first column at 298 and the second at 184.
 */
const firstBend = 241;

/** Joins a place to one of the next column. */
function Link({ column, index, next, isTaken }: { column: number; index: number; next: number; isTaken?: boolean }) {
  // The last column has no next one, and an index may lie outside its column. Either gives an
  // empty node instead of an error.
  const [from, to] = [spots[column]?.[index], spots[column + 1]?.[next]];
  if (!from || !to) return <Node />;
  // From the first column the way bends halfway, on the side of its target. Later ways bend right
  // at the target's x: from (-112, 24) to the winner at (0, 210) the way runs level to x 0 and
  // then up.
  const bend = column ? to.x : Math.sign(to.x) * firstBend;
  // The sprite fills the box between both points, so the points must share an x or a y. A slanted
  // pair would become a solid block.
  const stretch = (a: Vec2, b: Vec2) => (
    <Sprite
      src={`${peakImages}line`}
      color={isTaken ? 0xffd84d : 0xc9b6ff}
      opacity={isTaken ? 255 : 110}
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

/** All ways through the bracket, on which those of the winners light up. */
const ways = () =>
  spots
    .slice(0, -1)
    .flatMap((column, number) =>
      column.map((_, index) => <Link column={number} index={index} next={Math.floor(index / 2)} />),
    );

/**
 * The picture cycles through four by column and index: column 1, index 2 gives (3 % 4) + 1 = 4.
 */
const Seat = ({ column, index }: { column: number; index: number }) => (
  <Sprite
    name="Seat"
    src={`${peakImages}seat${((column + index) % 4) + 1}`}
    scale={sizes[column]! * 1.2}
    {...spots[column]?.[index]}
  >
    {column === 0 && <Caption {...inks.onStadium} text="ui_peak_emptySeat" fontSize={22} color={0xd9ccff} y={-62} />}
  </Sprite>
);

function PetPeakMatchHead({ column, index, entry, isOut, player }: BracketPlace & { player: Head }) {
  // A player without a gender gets -1 and no icon, while 0 does show one.
  const { uid, name = "", gender = -1 } = player;
  const size = sizes[column]!;
  // Everything around the head is placed from its scaled rim. In the first column the reach is 58
  // * 0.76 = 44.08, which puts the name at y -56.08.
  const reach = halfHead * size;
  // The last two columns, with the final pair and the winner, have a pill behind the name and more
  // room for it.
  const isFinalist = column > 1;
  return (
    <Node name="PetPeakMatchHead" {...spots[column]?.[index]}>
      {column === 3 && <Sprite src={`${peakImages}crown`} y={reach + 18} />}
      <ComHead name="Head" from={PlayerInfoFrom.FromRank} data={player} scale={size} />
      {isOut && <Sprite src={`${peakImages}shade`} scale={size} />}
      {isFinalist && <Sprite src="image/kit/pill" size={[140, 36]} y={-reach - 12} />}
      <Caption
        {...inks.onStadium}
        ref={(label) => DataProxy.setName({ uid, name }, label, 10)}
        fontSize={24}
        y={-reach - 12}
        components={[use(Fit, { width: isFinalist ? 122 : 96 })]}
      />
      {gender >= 0 && <Sprite src={genderUrl(gender)} fit={[28, 28]} x={8 - reach} y={16 - reach} />}
      {entry.fightId !== "" && (
        <ReplayButton
          scale={0.52}
          x={reach - 6}
          y={reach - 10}
          onClick={() => PetPeakShowHistory(entry.fightId, entry.win)}
        />
      )}
    </Node>
  );
}

/** A knockout of eight. The ways that players have taken are lit, and those who are out stand in the shade. */
export function BracketTree({ bracket, ...place }: NodeProps & { bracket: PetPeakBracket | null | undefined }) {
  const places = placesOf(bracket);
  const renderPlace = (column: number, index: number) => {
    const taken = places.find((one) => one.column === column && one.index === index);
    // The key 0 only keeps the lookup valid for an untaken spot, which the next line turns into a
    // seat whatever was found.
    const player = petPeak.Data.players[taken?.entry.uid ?? 0];
    if (!taken || !player) return <Seat column={column} index={index} />;
    return <PetPeakMatchHead {...taken} player={player} />;
  };
  // The dim ways come before the lit ones because both use the same spots, and the heads come
  // last, at the ends of the ways.
  return (
    <Node name="Bracket" {...place}>
      <Sprite src={`${peakImages}bracket`} />
      {ways()}
      {places.map(
        ({ column, index, next }) => next !== undefined && <Link isTaken column={column} index={index} next={next} />,
      )}
      <Sprite src={`${peakImages}versus`} scale={0.56} y={24} />
      {spots.flatMap((column, number) => column.map((_, index) => renderPlace(number, index)))}
    </Node>
  );
}
