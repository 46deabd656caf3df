/*
 * Holds what the logs of fights have in common: a dialog around a list, and the row for a fight. A
 * subclass supplies the title, the request path and the row. render builds the frame, and draw
 * then fills the field from the list in the view's data. After a PetPeakDataSync the same path is
 * requested again.
 */
import { Dialog, Empty, Field, Ground, Name, type PlayerHeadInfo } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { type Children, Node } from "#engine";
import { Entrant, ReplayButton } from "./pieces.tsx";

/**
 * Shared by the list and FightRow, and also the base of the height in draw.
 */
const rowSize: [number, number] = [540, 240];

/** A dialog that lists fights. */
export abstract class FightLog<Name extends LogName, Entry> extends BaseView<Name> {
  protected abstract readonly title: TextKey;
  protected abstract readonly path: LogPath;
  /**
   * Set by the ref in render, so draw must not run before it.
   */
  private field!: Node;
  private list?: BaseList<Entry>;

  protected abstract row(entry: Entry): Node;

  // A phase has ended, and fights with it. The reply is drawn like any other to this request.
  override readonly handlers = { [EventConst.PetPeakDataSync]: () => HttpServer._ins.getReq(this.path, {}) };

  override render() {
    return (
      <Dialog title={this.title} onClose={() => this.close()}>
        <Field ref={(field) => (this.field = field)} />
      </Dialog>
    );
  }

  override draw() {
    // The compiler does not check this cast. A subclass has to name the Entry that its own reply
    // carries.
    const list = this.data.list as Entry[];
    // Each row counts with its gap of 12: three entries make 756, and four would make 1008 and are
    // held at 860.
    const height = Math.min(860, list.length * (rowSize[1] + 12));
    // The list is rebuilt only when its height changes, so from four entries on it stays and just
    // gets new contents. Without a list the left side is undefined, which differs from 0 too, so
    // an empty log still gets its text.
    if (this.list?.node.height !== height) {
      this.field.removeChildren();
      this.list = undefined;
      this.field.add(
        list.length ? (
          <BaseList<Entry>
            name="List"
            item={listRow(rowSize, (entry: Entry) => this.row(entry))}
            spacing={12}
            size={[540, height]}
            ref={(made) => (this.list = made)}
          />
        ) : (
          <Empty text="ui_log_empty" />
        ),
      );
    }
    // Also fills a list that was made just above. For an empty log there is none, and the call is
    // skipped.
    this.list?.replaceAll(list);
  }
}

type LogName = "PetPeakMyMatchView" | "PetPeakGuessLogView";
type LogPath = "/pet-peak/show-fight-history" | "/pet-peak/show-guess-history";

/**
 * The first player stands on the left, the next on the right. The children are placed in the row's
 * own coordinates.
 */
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
      <Entrant isOnPaper player={player} x={index ? 160 : -160} y={0} />
    ))}
    <ReplayButton y={-10} onClick={onReplay} />
    {children}
  </Node>
);
