import { Mask } from "../draw/mask.ts";
import { host, type TextField } from "../host/host.ts";
import { isTap, type Touch, type TouchListener } from "../input/touch.ts";
import { Component } from "../scene/component.ts";
import { Node } from "../scene/node.ts";
import { stage } from "../scene/stage.ts";
import { Label } from "../text/label.ts";
import type { Lettering, TextAlign } from "../text/lettering.ts";
import type { PhraseKey } from "../text/phrases.ts";
import { RichText } from "../text/richText.ts";

/** Created lazily: it takes the browser as long as all the rest of the engine's start-up. */
let segmenter: Intl.Segmenter | undefined;

/** Splits a text into graphemes: an emoji of several code points is one. */
function signsOf(text: string) {
  if (typeof Intl !== "object" || !("Segmenter" in Intl)) return [...text];
  segmenter ??= new Intl.Segmenter();
  return Array.from(segmenter.segment(text), (part) => part.segment);
}

/** For a text in which some words stand for pictures. */
export interface Notation {
  /** The text as rich text. */
  draw(text: string): string;
  /** The text as it is typed, and back. */
  write(text: string): string;
  read(typed: string): string;
}

const same = (text: string) => text;
const literal: Notation = { draw: same, write: same, read: same };

/**
 * A text input of its node's size. A tap opens the device's native text field in its place, with its keyboard,
 * selection and input methods.
 */
export class EditBox extends Component {
  /** The key of the phrase that shows while the field is empty. */
  placeholder: PhraseKey = "";
  fontSize = 28;
  color = 0xffffff;
  placeholderColor = 0x999999;
  align: TextAlign = "left";
  multiline = false;
  /** The kind of on-screen keyboard. */
  kind: "text" | "number" | "password" = "text";
  /** The maximum number of characters; 0 has no limit. */
  maxLength = 0;
  /** Called when the player has changed the text. */
  onChange: ((text: string) => void) | null = null;
  /** Called when the player has left the field. */
  onEnd: ((text: string) => void) | null = null;
  /** Called after `onEnd` when the player has pressed Enter in a field of one line: for texts that it sends. */
  onEnter: (() => void) | null = null;
  notation = literal;
  private _string = "";
  private label: Lettering | null = null;
  private hint: Lettering | null = null;
  private field: TextField | null = null;

  get string() {
    return this._string;
  }
  /** Setting it calls no callback. */
  set string(text: string) {
    this._string = text;
    const typed = this.notation.write(text);
    if (this.field && this.field.text !== typed) this.field.text = typed;
    this.show();
  }

  get isEditing() {
    return this.field !== null;
  }

  override attach(node: Node) {
    super.attach(node);
    const { fontSize, align, multiline } = this;
    const hasPictures = this.notation !== literal;
    const line = (color: number, isRich = false) => {
      const label: Lettering = isRich ? new RichText() : new Label();
      const child = new Node("text");
      const overflow = multiline ? "grow" : isRich ? "none" : "cut";
      if (multiline) child.anchorY = 1;
      child.anchorX = align === "left" ? 0 : align === "right" ? 1 : 0.5;
      Object.assign(label, { fontSize, color, align, overflow });
      child.addComponent(label);
      node.add(child);
      return label;
    };
    this.label = line(this.color, hasPictures);
    this.hint = line(this.placeholderColor);
    this.hint.text = this.placeholder;
    if (multiline || hasPictures) node.addComponent(Mask);
    node.onTouch({ end: (touch) => isTap(touch) && this.focus() });
    this.show();
  }

  override onBoxChanged() {
    const { width, height } = this.node;
    const { x, y } = this.node.box;
    for (const label of [this.label, this.hint]) {
      if (!label) continue;
      const { node } = label;
      node.resize(width, this.multiline ? node.height : height);
      // Rich text is not cut, so a long one shows its end.
      const hidden = Math.max(0, node.width - width);
      node.position = { x: x + width * node.anchorX - hidden * (1 - node.anchorX), y: y + height * node.anchorY };
    }
  }

  /** Opens the keyboard. On phones this only works inside a tap handler. */
  focus() {
    if (this.field || !this.isRunning) return;
    this.field = host.openTextField(this.node, {
      text: this.notation.write(this._string),
      multiline: this.multiline,
      kind: this.kind,
      fontSize: this.fontSize,
      color: this.color,
      align: this.align,
      onInput: (text) => this.input(text),
      onEnd: () => this.blur(),
      onEnter: this.onEnter,
    });
    stage.root.onTouch(this.elsewhere);
    this.show();
  }

  /** Ends editing. */
  blur() {
    if (!this.field) return;
    this.close();
    this.onEnd?.(this._string);
  }

  override update() {
    this.field?.place();
  }

  override onDisable() {
    this.close();
  }

  private elsewhere: TouchListener = {
    watch: true,
    start: (touch: Touch) => {
      if (!this.node.hit(touch)) this.blur();
    },
  };

  private close() {
    const { field } = this;
    this.field = null;
    field?.close();
    stage.root.offTouch(this.elsewhere);
    this.show();
  }

  private input(typed: string) {
    const { maxLength, notation } = this;
    const read = (signs: string[]) => notation.read(signs.join(""));
    const signs = maxLength ? signsOf(typed).slice(0, maxLength) : [typed];
    // A picture may stand for many letters.
    while (maxLength && signsOf(read(signs)).length > maxLength) signs.pop();
    this.string = read(signs);
    this.onChange?.(this._string);
  }

  private show() {
    const { label, hint, notation, _string: text } = this;
    if (!label || !hint) return;
    label.string = this.kind === "password" ? "•".repeat(text.length) : notation.draw(text);
    this.onBoxChanged();
    label.node.active = !this.field;
    hint.node.active = !this.field && !text;
  }
}
