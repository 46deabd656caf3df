import { pictureSize } from "../draw/pictures.ts";
import { overlap } from "../math.ts";
import { Component } from "../scene/component.ts";
import type { Node } from "../scene/node.ts";
import { stage } from "../scene/stage.ts";
import { Inscription } from "./inscription.ts";
import type { Letters, Run } from "./markup.ts";
import { type PhraseKey, type PhraseValues, phrases } from "./phrases.ts";
import { type TypesetText, typeset } from "./typeset.ts";

/**
 * How a text that is too large for its node is handled. "none": the node follows the text. "shrink": the font shrinks
 * until the lines fit the node's width and height. "grow": lines wrap at the node's width and its height follows.
 * "fit": lines wrap at the node's width and the font shrinks until the height fits too. "cut": the text ends in an
 * ellipsis; only for plain labels.
 */
export type Overflow = "none" | "shrink" | "grow" | "fit" | "cut";

export type TextAlign = "left" | "center" | "right";

export interface Look extends Letters {
  string: string;
  lineHeight: number;
  align: TextAlign;
  overflow: Overflow;
  maxWidth: number;
}

/** The minimum font size. */
const smallest = 8;

/** Base class of plain and rich labels. The node has the text's size as soon as the text is set. */
export abstract class Lettering extends Component {
  protected look: Look = {
    string: "",
    font: "Text",
    size: 28,
    color: 0xffffff,
    outlineColor: 0,
    outlineWidth: 0,
    lineHeight: 0,
    align: "center",
    overflow: "none",
    maxWidth: 0,
  };
  protected typeset: TypesetText | null = null;
  private inscription: Inscription | null = null;
  private resizing = false;
  /** The node size that the current text was laid out for; null when the text has changed since. */
  private room: string | null = null;

  /** The text as runs of one style each. */
  protected abstract runs(): Run[];
  protected abstract lookup(key: PhraseKey, values?: PhraseValues): string;

  /** The displayed text; setting it unbinds the phrase. */
  get string() {
    return this.look.string;
  }
  set string(value: string) {
    this.key = "";
    this.put({ string: String(value ?? "") });
  }

  get fontSize() {
    return this.look.size;
  }
  set fontSize(value: number) {
    this.put({ size: value });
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

  /** The width of the outline. */
  get outlineWidth() {
    return this.look.outlineWidth;
  }
  set outlineWidth(value: number) {
    this.put({ outlineWidth: value });
  }

  /** The playful font of titles and buttons, or the clear one of running text. */
  get font() {
    return this.look.font;
  }
  set font(value: "Title" | "Text") {
    this.put({ font: value });
  }

  /** 0 uses the font's default. */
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

  /** A wider text wraps at this width; 0 has no limit. */
  get maxWidth() {
    return this.look.maxWidth;
  }
  set maxWidth(value: number) {
    this.put({ maxWidth: value });
  }

  private key: PhraseKey = "";
  private filling: PhraseValues | undefined;
  private version = 0;

  /** The width of the longest line, for what is drawn around the text: a node that wraps keeps its limit. */
  get widest() {
    return this.typeset?.widest ?? 0;
  }

  /** The key of a phrase, which follows the player's language. */
  get text(): PhraseKey {
    return this.key;
  }
  set text(key: PhraseKey) {
    if (this.key && !key) this.put({ string: "" });
    this.key = key;
    this.translate();
  }

  /** Values for the phrase's placeholders; functions are called each time it is formatted. */
  get values() {
    return this.filling;
  }
  set values(values: PhraseValues | undefined) {
    this.filling = values;
    this.translate();
  }

  private translate() {
    this.version = phrases.version;
    if (this.key) this.put({ string: this.lookup(this.key, this.filling) });
  }

  /** Another language may use another font for the same characters. */
  private follow = () => {
    this.translate();
    this.room = null;
    this.lay();
  };

  override onEnable() {
    phrases.changed.on(this.follow);
    if (this.version !== phrases.version) this.follow();
    else if (this.typeset) this.inscription?.write(this.typeset);
  }

  override onDisable() {
    phrases.changed.off(this.follow);
    this.inscription?.erase();
  }

  override attach(node: Node) {
    const isOnScreen = () => overlap(node.worldBox, stage.root.box);
    this.inscription = new Inscription(node.newPatch(), () => this.corner, isOnScreen);
    this.version = phrases.version;
    super.attach(node);
    this.lay();
  }

  override onBoxChanged() {
    if (!this.resizing) this.lay();
  }

  protected put(change: Partial<Look>) {
    const { look } = this;
    const changed = Object.entries(change).some(([key, value]) => look[key as keyof Look] !== value);
    if (!changed) return;
    Object.assign(look, change);
    this.room = null;
    this.lay();
  }

  /** Lays out the text and resizes the node to match. */
  protected lay() {
    const { node, look } = this;
    if (!node?.isValid) return;
    const { overflow } = look;
    const room = overflow === "none" ? "" : overflow === "grow" ? `${node.width}` : `${node.width} ${node.height}`;
    const isNew = room !== this.room;
    if (isNew) this.typeset = this.breakLines();
    this.room = room;
    const { width, height } = this.typeset!;
    this.resizing = true;
    if (overflow === "none") node.resize(width, height);
    else if (overflow === "grow") node.resize(node.width, height);
    this.resizing = false;
    if (!isNew) this.inscription?.show();
    else if (this.isRunning) this.inscription?.write(this.typeset!);
  }

  private breakLines(): TypesetText {
    const { width, height } = this.node;
    const { overflow, size, maxWidth } = this.look;
    const runs = this.runs();
    if (overflow === "none") return this.set(runs, maxWidth);
    if (overflow === "grow") return this.set(runs, width);
    const least = Math.min(smallest / size, 1);
    if (overflow === "fit") {
      let text = this.set(runs, width);
      for (let scale = 0.95; height && text.height > height && scale > least; scale -= 0.05) {
        text = this.set(runs, width, scale);
      }
      return text;
    }
    const text = this.set(runs, 0);
    if (overflow === "cut") return text.width > width ? this.cut(runs) : text;
    const scale = Math.min(width ? width / text.width : 1, height ? height / text.height : 1);
    return scale < 1 ? this.set(runs, 0, Math.max(scale, least)) : text;
  }

  private set(runs: Run[], maxWidth: number, scale = 1) {
    const { look } = this;
    const lineHeight = look.lineHeight ? look.lineHeight / look.size : 1.25;
    return typeset(runs, { maxWidth, scale, align: look.align, lineHeight, letters: look, pictureSize });
  }

  /** As much of the first run as leaves room for the ellipsis. */
  private cut([run]: Run[]) {
    const signs = [...run!.text];
    const shorten = (count: number) => this.set([{ ...run!, text: `${signs.slice(0, count).join("")}…` }], 0);
    let [fits, tooLong] = [0, signs.length];
    while (fits + 1 < tooLong) {
      const middle = (fits + tooLong) >> 1;
      if (shorten(middle).width > this.node.width) tooLong = middle;
      else fits = middle;
    }
    return shorten(fits);
  }

  /** The upper left corner of the text, y downwards. In a larger box it follows the alignment. */
  protected get corner() {
    const { node, look, typeset } = this;
    const { width = 0, height = 0 } = typeset ?? {};
    const free = node.width - width;
    const shift = look.align === "left" ? 0 : look.align === "right" ? free : free / 2;
    const space = node.height > 0 ? (node.height - height) / 2 : 0;
    return { x: shift - node.width * node.anchorX, y: space - node.height * (1 - node.anchorY) };
  }
}
