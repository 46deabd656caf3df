import { Component } from "#engine";

/** The base of every list row: it draws itself in `onData` from the entry that the list gives it. */
export abstract class BaseItem<Data = unknown> extends Component {
  /** The row's place in the list's data. */
  itemID = -1;
  private _data!: Data;

  get data(): Data {
    return this._data;
  }
  set data(data: Data) {
    this._data = data;
    this.onData();
  }

  onData() {}
  /** The row is about to show another entry, or to go back to the pool. */
  stash() {}
}
