import { Dialog, Empty, Field, Ground, Name, type PlayerHeadInfo } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { BaseList } from "#core/view/BaseList.tsx";
import { type Children, Node } from "#engine";
import { Entrant, ReplayButton } from "./pieces.tsx";

const rowSize: [number, number] = [540, 240];

interface LogProps<Entry> {
  title: string;
  list: Entry[];
  row: (entry: Entry) => Node;
  onClose: () => void;
}

/** A dialog that lists fights. */
export function FightLog<Entry>({ title, list, row, onClose }: LogProps<Entry>) {
  const rows = (
    <BaseList<Entry>
      name="List"
      item={listRow(rowSize, row)}
      spacing={12}
      size={[540, Math.min(860, list.length * (rowSize[1] + 12))]}
      ref={(made) => made.setDataProvider(list)}
    />
  );
  return (
    <Dialog title={title} onClose={onClose}>
      <Field>{list.length ? rows : <Empty text="ui_log_empty" />}</Field>
    </Dialog>
  );
}

interface RowProps {
  round: { levelName: string; level: number };
  players: PlayerHeadInfo[];
  onReplay: () => void;
  children?: Children;
}

/** A fight in a log: its round, both players and the replay button. */
export const FightRow = ({ round, players, onReplay, children }: RowProps) => (
  <Node size={rowSize}>
    <Ground src="image/kit/row" />
    <Name
      text="ui_pets495"
      values={{ 1: round.levelName, 2: round.level }}
      fontSize={28}
      anchor={[0, 0.5]}
      x={-246}
      y={86}
    />
    {players.map((player, index) => (
      <Entrant player={player} x={index ? 160 : -160} y={0} />
    ))}
    <ReplayButton y={-10} onClick={onReplay} />
    {children}
  </Node>
);
