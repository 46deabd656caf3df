import { CanvasTextMetrics, Text, TextStyle } from "pixi.js";
import { Component } from "./component.ts";
import type { Node } from "./node.ts";
import { type PhraseValues, phrases } from "./phrases.ts";

/**
 * What becomes of a text that is longer than its node: "none" lets the node follow the text, "shrink" makes the letters
 * smaller until it fits, "grow" breaks lines at the node's width and lets the height follow.
 */
export type Overflow = "none" | "shrink" | "grow";

export type TextAlign = "left" | "center" | "right";

export interface LabelLook {
  string: string;
  fontSize: number;
  color: number;
  outlineColor: number;
  /** How far the outline stands out around the letters. */
  outlineWidth: number;
  /** The playful font of titles and buttons, or the clear one of running text. */
  font: "Title" | "Text";
  /** 0 takes the font's own. */
  lineHeight: number;
  align: TextAlign;
  overflow: Overflow;
}

/**
 * A run of plain text. The node has the text's size as soon as the text is set.
 *
 * `text` names a phrase, which follows the player's language and is filled with `values`; `string` is shown as it is.
 */
export class Label extends Component implements LabelLook {
  private view: Text | null = null;
  private measuring = false;
  private look: LabelLook = {
    string: "",
    fontSize: 28,
    color: 0xffffff,
    outlineColor: 0,
    outlineWidth: 0,
    font: "Text",
    lineHeight: 0,
    align: "center",
    overflow: "none",
  };

  get string() {
    return this.look.string;
  }
  set string(value: string) {
    this.put({ string: String(value ?? "") });
  }

  get fontSize() {
    return this.look.fontSize;
  }
  set fontSize(value: number) {
    this.put({ fontSize: value });
  }

  get color() {
    return this.look.color;
  }
  set color(value: number) {
    this.put({ color: value });
  }

  get outlineColor() {
    return this.look.outlineColor;
  }
  set outlineColor(value: number) {
    this.put({ outlineColor: value });
  }

  get outlineWidth() {
    return this.look.outlineWidth;
  }
  set outlineWidth(value: number) {
    this.put({ outlineWidth: value });
  }

  get font() {
    return this.look.font;
  }
  set font(value: "Title" | "Text") {
    this.put({ font: value });
  }

  get lineHeight() {
    return this.look.lineHeight;
  }
  set lineHeight(value: number) {
    this.put({ lineHeight: value });
  }

  get align() {
    return this.look.align;
  }
  set align(value: TextAlign) {
    this.put({ align: value });
  }

  get overflow() {
    return this.look.overflow;
  }
  set overflow(value: Overflow) {
    this.put({ overflow: value });
  }

  private key = "";
  private filling: PhraseValues | undefined;
  private version = 0;

  get text() {
    return this.key;
  }
  set text(key: string) {
    this.key = key;
    this.translate();
  }

  /** What fills the phrase; functions are asked anew whenever it is formed. */
  get values() {
    return this.filling;
  }
  set values(values: PhraseValues | undefined) {
    this.filling = values;
    this.translate();
  }

  private translate = () => {
    this.version = phrases.version;
    if (this.key) this.string = phrases.lookup(this.key, this.filling);
  };

  override onEnable() {
    phrases.changed.on(this.translate);
    if (this.version !== phrases.version) this.translate();
  }

  override onDisable() {
    phrases.changed.off(this.translate);
  }

  override attach(node: Node) {
    this.view = new Text({ text: "", resolution: textResolution });
    node.replaceView(this.view);
    super.attach(node);
    this.redraw();
  }

  override onBoxChanged() {
    if (!this.measuring) this.redraw();
  }

  private put(change: Partial<LabelLook>) {
    const before = { ...this.look };
    Object.assign(this.look, change);
    if (Object.keys(change).some((key) => before[key as keyof LabelLook] !== this.look[key as keyof LabelLook])) {
      this.redraw();
    }
  }

  private style(fontSize: number) {
    const { outlineWidth, outlineColor, overflow, font, color, align, lineHeight } = this.look;
    return new TextStyle({
      fontFamily: fontFamilies[font],
      fontSize,
      fontWeight: font === "Title" ? "800" : "500",
      fill: color,
      align,
      lineHeight: lineHeight || Math.round(fontSize * 1.25),
      padding: outlineWidth + 4,
      breakWords: true,
      wordWrap: overflow === "grow",
      wordWrapWidth: Math.max(this.node.width, fontSize),
      ...(outlineWidth ? { stroke: { color: outlineColor, width: outlineWidth * 2, join: "round" } } : {}),
    });
  }

  private redraw() {
    const { view, node } = this;
    if (!view || !node) return;
    const { string, fontSize, overflow, align } = this.look;
    let style = this.style(fontSize);
    let { width, height } = CanvasTextMetrics.measureText(string || " ", style);
    if (!string) width = 0;
    if (overflow === "shrink" && width > node.width && node.width > 0) {
      style = this.style(Math.max(8, Math.floor((fontSize * node.width) / width)));
      ({ width, height } = CanvasTextMetrics.measureText(string, style));
    }
    view.text = string;
    view.style = style;
    this.measuring = true;
    if (overflow === "none") node.resize(width, height);
    else if (overflow === "grow") node.resize(node.width, height);
    this.measuring = false;
    // In a box that is larger than the text, the text stands at the side that it is aligned to.
    const free = overflow === "none" ? 0 : node.width - width;
    const shift = align === "left" ? 0 : align === "right" ? free : free / 2;
    const tall = overflow === "shrink" && node.height > 0 ? node.height : height;
    view.anchor.set(
      width ? (node.width * node.anchorX - shift) / width : 0,
      height ? (tall * (1 - node.anchorY) - (tall - height) / 2) / height : 0,
    );
  }
}

/** Pixels drawn for each design unit of a text. */
let textResolution = 2;

export function setTextResolution(value: number) {
  textResolution = value;
}

/** Names that players write may hold any sign; the device's own fonts serve what ours lack. */
export const fontFamilies = {
  Title: ["Title", "Text", "sans-serif"],
  Text: ["Text", "sans-serif"],
};
