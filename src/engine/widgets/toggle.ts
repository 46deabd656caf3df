import { Component } from "../scene/component.ts";
import { Button, buttonTapped } from "./button.ts";

/**
 * A button that stays on or off. Its child "checkmark" shows while it is on.
 *
 * Setting `isOn` in code calls no callback; `onChange` is called for the player's taps.
 */
export class Toggle extends Button {
  onChange: ((isOn: boolean) => void) | null = null;
  /** Draws the state; called after every change, by code or by the player. */
  onShow: ((isOn: boolean) => void) | null = null;
  private _isOn = false;

  get isOn() {
    return this._isOn;
  }
  set isOn(value: boolean) {
    this._isOn = value;
    this.showOn();
  }

  override onLoad() {
    this.showOn();
  }

  override click() {
    buttonTapped.emit(this);
    const group = this.group;
    if (group) group.select(group.toggles.indexOf(this));
    else {
      this.isOn = !this._isOn;
      this.onChange?.(this._isOn);
    }
  }

  private get group(): ToggleGroup | null {
    for (let node = this.node.parent; node; node = node.parent) {
      const group = node.getComponent(ToggleGroup);
      if (group) return group;
    }
    return null;
  }

  private showOn() {
    const mark = this.node?.find("checkmark");
    if (mark) mark.active = this._isOn;
    if (this.node) this.onShow?.(this._isOn);
  }
}

/** Keeps one of the toggles below its node on, such as the tabs of a panel. */
export class ToggleGroup extends Component {
  /** Called when another toggle is selected, with the previous index too; -1 is none. */
  onSelect: ((index: number, before: number) => void) | null = null;
  private _selected = 0;

  /** The index of the selected toggle; setting it does not call `onSelect`. */
  get selected() {
    return this._selected;
  }
  set selected(index: number) {
    this._selected = index;
    if (this.node) this.show();
  }

  get toggles(): Toggle[] {
    return this.node.findComponents(Toggle);
  }

  /** Selects as a tap does, and calls `onSelect` unless silent. Selecting the current toggle does nothing. */
  select(index: number, { silent = false } = {}) {
    const before = this._selected;
    if (index === before) return;
    this.selected = index;
    if (!silent) this.onSelect?.(index, before);
  }

  override onLoad() {
    this.show();
  }

  override onChildrenChanged() {
    this.show();
  }

  private show() {
    for (const [index, toggle] of this.toggles.entries()) {
      if (toggle.isOn !== (index === this._selected)) toggle.isOn = index === this._selected;
    }
  }
}
