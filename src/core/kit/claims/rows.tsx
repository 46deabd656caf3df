import { type Children, clamp, type Node, type NodeProps, type PhraseValues, RichText } from "#engine";
import type { Rewards } from "../../data/wire.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { ItemRow, rowRoom } from "../panels/rows.tsx";
import { RewardRow } from "../rewards/RewardCell.tsx";
import { Bar } from "../values/Bar.tsx";
import { Name } from "../values/labels.tsx";
import { ClaimButton, type ClaimProps } from "./ClaimButton.tsx";

interface RowProps extends ClaimProps, NodeProps {
  /** The text key of the row's condition; `string` takes a literal text instead. */
  text?: TextKey;
  values?: PhraseValues;
  string?: string;
  /** Shown at the left: a `RewardCell`, a `Tile`, a `ComHead`. */
  tile?: Node;
}

const grounds = { locked: undefined, ready: "orange", claimed: "grey" } as const;

/** The frame of both rows, which reacts like its button; `body` is given the words and the width between tile and button. */
function row(props: RowProps, height: number, body: (words: object, room: number) => Children) {
  const { text, values, string, tile, children, state, onClaim, onGo, goColour, onLocked, texts, ...place } = props;
  const { size = [place.width ?? 540, height] } = place;
  const action = <ClaimButton {...{ state, onClaim, onGo, goColour, onLocked, texts }} />;
  const words = text === undefined ? { string } : { text, values };
  const onClick = { locked: onGo ?? onLocked, ready: onClaim, claimed: undefined }[state];
  return (
    <ItemRow {...place} size={size} tile={tile} action={action} colour={grounds[state]} onClick={onClick}>
      {body(words, rowRoom(size[0], tile, action))}
      {children}
    </ItemRow>
  );
}

/** A condition, its rewards and a claim button, 184 high: `<ClaimRow text=… rewards=… state=… onClaim=… />`. */
export const ClaimRow = ({ rewards, ...props }: RowProps & { rewards: Rewards }) =>
  row(props, 184, (words, room) => [
    <Name {...words} fontSize={30} />,
    <RewardRow rewards={rewards} isGot={props.state === "claimed"} scale={0.82} maxWidth={room} />,
  ]);

interface TaskRowProps extends RowProps {
  value: number;
  max: number;
  /** Shows by how much the goal is exceeded; otherwise the count stops at `max`. */
  isOpenEnded?: boolean;
}

/** A task with its progress, 150 high. The text may have tags. */
export const TaskRow = ({ value, max, isOpenEnded, ...props }: TaskRowProps) =>
  row(props, 150, (words, room) => [
    <RichText name="TaskDes" {...words} isOnLight fontSize={26} color={colours.text} align="left" />,
    <Bar
      name="Progress"
      size={[room, 36]}
      max={max}
      value={clamp(value, 0, isOpenEnded ? Infinity : max)}
      colour={value < max ? "blue" : "green"}
    />,
  ]);
