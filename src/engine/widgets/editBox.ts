import { Mask } from "../draw/mask.ts";
import { host, type TextField } from "../host/host.ts";
import { isTap, type Touch, type TouchListener } from "../input/touch.ts";
import { Component } from "../scene/component.ts";
import { Node } from "../scene/node.ts";
import { stage } from "../scene/stage.ts";
import { Label } from "../text/label.ts";
import type { TextAlign } from "../text/lettering.ts";
import type { PhraseKey } from "../text/phrases.ts";

/** Created lazily: it takes the browser as long as all the rest of the engine's start-up. */
let segmenter: Intl.Segmenter | undefined;

/** Splits a text into graphemes: an emoji of several code points is one. */
function signsOf(text: string) {
  if (typeof Intl !== "object" || !("Segmenter" in Intl)) return [...text];
  segmenter ??= new Intl.Segmenter();
  return Array.from(segmenter.segment(text), (part) => part.segment);
}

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
  private _string = "";
  private label: Label | null = null;
  private hint: Label | null = null;
  private field: TextField | null = null;

  get string() {
    return this._string;
  }
  /** Setting it calls no callback. */
  set string(text: string) {
    this._string = text;
    if (this.field && this.field.text !== text) this.field.text = text;
    this.show();
  }

  get isEditing() {
    return this.field !== null;
  }

  override attach(node: Node) {
    super.attach(node);
    const { fontSize, align, multiline } = this;
    const line = (color: number) => {
      const label = new Label();
      const child = new Node("text");
      if (multiline) child.anchorY = 1;
      child.anchorX = align === "left" ? 0 : align === "right" ? 1 : 0.5;
      Object.assign(label, { fontSize, color, align, overflow: multiline ? "grow" : "cut" });
      child.addComponent(label);
      node.add(child);
      return label;
    };
    this.label = line(this.color);
    this.hint = line(this.placeholderColor);
    this.hint.text = this.placeholder;
    if (multiline) node.addComponent(Mask);
    node.onTouch({ end: (touch) => isTap(touch) && this.focus() });
    this.onBoxChanged();
    this.show();
  }

  override onBoxChanged() {
    const { width, height } = this.node;
    const { x, y } = this.node.box;
    for (const label of [this.label, this.hint]) {
      if (!label) continue;
      const { node } = label;
      node.resize(width, this.multiline ? node.height : height);
      node.position = { x: x + width * node.anchorX, y: y + height * node.anchorY };
    }
  }

  /** Opens the keyboard. On phones this only works inside a tap handler. */
  focus() {
    if (this.field || !this.isRunning) return;
    this.field = host.openTextField(this.node, {
      text: this._string,
      multiline: this.multiline,
      kind: this.kind,
      fontSize: this.fontSize,
      color: this.color,
      align: this.align,
      onInput: (text) => this.input(text),
      onEnd: () => this.blur(),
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

  private input(text: string) {
    const signs = this.maxLength ? signsOf(text) : [];
    this.string = signs.length > this.maxLength ? signs.slice(0, this.maxLength).join("") : text;
    this.onChange?.(this._string);
  }

  private show() {
    const { label, hint } = this;
    if (!label || !hint) return;
    label.string = this.kind === "password" ? "•".repeat(this._string.length) : this._string;
    label.node.active = !this.field;
    hint.node.active = !this.field && !this._string;
  }
}
