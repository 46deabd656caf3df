import { HttpServer } from "#core/net/HttpServer.ts";
import { parseJson } from "#core/net/json.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { isMoveRecord } from "../rules/records.ts";
import type { MergeAction, NumberedAction } from "../rules/types.ts";

const storageKey = "mergeActionList";

function store(list: NumberedAction[]) {
  if (list.length) FileCtl.setUserValue(storageKey, JSON.stringify(list));
  else FileCtl.removeUserValue(storageKey);
}

/** The signed-in player's moves that the server has not confirmed. They stay on the device until it has. */
export const pendingMoves = {
  /** Oldest first. */
  get list(): NumberedAction[] {
    const stored: unknown = parseJson(FileCtl.getUserValue(storageKey) ?? "[]");
    return Array.isArray(stored) ? stored.filter(isMoveRecord) : [];
  },

  /** Returns the move's number. */
  add(move: MergeAction, lastConfirmed: number): number {
    const { list } = this;
    const seq = Math.max(list.at(-1)?.seq ?? 0, lastConfirmed) + 1;
    store([...list, { ...move, seq, by: HttpServer._ins.run }]);
    return seq;
  },

  dropUpTo(last: number) {
    store(this.list.filter(({ seq }) => seq > last));
  },
};
