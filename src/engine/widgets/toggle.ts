import { Component } from "../scene/component.ts";
import { Button, buttonTapped } from "./button.ts";

/**
 * A button that stays on or off. Its child "checkmark" shows while it is on.
 *
 * Set by code, `isOn` tells nobody; `onChange` hears what the player does.
 */
export class Toggle extends Button {
  onChange: ((isOn: boolean) => void) | null = null;
  /** Draws either state; called after every change, whoever made it. */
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
  /** Told when another toggle is on, and which one was before; -1 is none. */
  onSelect: ((index: number, before: number) => void) | null = null;
  private _selected = 0;

  /** The place of the toggle that is on; setting it tells nobody. */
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

  /** Does what a tap does: it tells `onSelect`, unless silent. The toggle that is on already changes nothing. */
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
