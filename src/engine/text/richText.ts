import { Sprite } from "../draw/sprite.ts";
import { isTap, type Touch } from "../input/touch.ts";
import { Node } from "../scene/node.ts";
import { Lettering } from "./lettering.ts";
import { escapeMarkup, Markup, parseMarkup } from "./markup.ts";
import { type PhraseKey, type PhraseValue, type PhraseValues, phrases } from "./phrases.ts";
import type { Piece } from "./typeset.ts";

/**
 * A text with tags: `<color=#ff8a41>`, `<size=30>`, `<b>`, `<i>`, `<u>`, `<outline color=#572020 width=2>`, `<br/>`,
 * `<img src='…'/>`, `<on click='name'>`; see `parseMarkup`.
 *
 * Only the phrase's own tags and those of `markup(…)` are parsed; any other value in `values` shows literally. When
 * building `string` by hand, pass untrusted text through `escapeMarkup`.
 */
export class RichText extends Lettering {
  /** Handlers for taps on `<on click='name' param='…'>`. Names that are not listed here do nothing. */
  handlers: Record<string, (param: string) => void> = {};
  /** Darkens the tags' colours, and the white of a label without a colour, enough to be readable on a light background. */
  isOnLight = false;
  private pictures: Node[] = [];
  private links: Piece[] = [];

  protected override runs() {
    const runs = parseMarkup(this.look.string, this.look);
    if (!this.isOnLight) return runs;
    const { color: own } = this.look;
    return runs.map((run) => {
      const { letters } = run;
      const isChosen = letters.color === own && own !== 0xffffff;
      if (isChosen || letters.outlineWidth) return run;
      return { ...run, letters: { ...letters, color: darkened(letters.color) } };
    });
  }

  protected override lookup(key: PhraseKey, values: PhraseValues = {}) {
    const safe = Object.entries(values).map(([name, value]) => [name, escapeValue(value)]);
    return phrases.lookup(key, Object.fromEntries(safe));
  }

  override attach(node: Node) {
    super.attach(node);
    node.onTouch({
      hit: (place) => this.linkAt(place) !== undefined,
      end: (touch: Touch) => {
        const click = this.linkAt(touch)?.run.click;
        if (click && isTap(touch)) this.handlers[click.name]?.(click.param);
      },
    });
  }

  protected override lay() {
    super.lay();
    if (!this.node?.isValid) return;
    const pieces = this.typeset?.pieces ?? [];
    this.links = pieces.filter(({ run }) => run.click);
    const pictures = pieces.filter(({ run }) => run.picture);
    for (const node of this.pictures.splice(pictures.length)) node.destroy();
    for (const [index, piece] of pictures.entries()) this.showPicture(piece, index);
  }

  private showPicture({ run, x, y, width, height }: Piece, index: number) {
    let node = this.pictures[index];
    if (!node) {
      node = this.pictures[index] = new Node("picture");
      node.addComponent(Sprite).fixedSize = true;
      this.node.add(node);
    }
    const { corner } = this;
    node.resize(width, height);
    node.position = { x: corner.x + x + width / 2, y: -(corner.y + y + height / 2) };
    node.getComponent(Sprite)!.src = run.picture!.src;
  }

  private linkAt(place: { x: number; y: number }) {
    if (this.links.length === 0) return undefined;
    const { corner } = this;
    const local = this.node.toLocal(place);
    const [right, down] = [local.x - corner.x, -local.y - corner.y];
    return this.links.find(
      ({ run, x, y, width, height }) =>
        Object.hasOwn(this.handlers, run.click!.name) &&
        right >= x &&
        right <= x + width &&
        down >= y &&
        down <= y + height,
    );
  }
}

function escapeValue(value: PhraseValue): PhraseValue {
  if (typeof value === "function") return () => escapeValue(value()) as string;
  return value instanceof Markup ? value.text : escapeMarkup(value);
}

/** The maximum brightness of text on a light background, from 0 to 1. */
const brightest = 0.2;

/**
 * A colour for words on light ground. Saturates one that is too bright, then darkens it: pale orange becomes deep orange. Blue and purple stay softer, or
 * they would glare, and yellow turns to amber, since dark yellow is olive.
 */
export function darkened(color: number): number {
  const channels = [16, 8, 0].map((shift) => (color >> shift) & 255);
  if (brightnessOf(channels) <= brightest) return color;
  const [red = 0, green = 0, blue = 0] = channels;
  const [least, most] = [Math.min(...channels), Math.max(...channels)];
  const white = blue === most ? least / 2 : least;
  const pure = white === most ? channels : channels.map((value) => ((value - white) * most) / (most - white));
  if (blue === least && green > blue && red > green * 0.85) pure[1] = Math.min(pure[1]!, most * 0.6);
  const share = Math.min(1, (brightest / brightnessOf(pure)) ** (1 / 2.2));
  return pure.reduce((sum, value) => sum * 256 + Math.round(value * share), 0);
}

function brightnessOf(channels: number[]) {
  const [red = 0, green = 0, blue = 0] = channels.map((value) => (value / 255) ** 2.2);
  return 0.21 * red + 0.72 * green + 0.07 * blue;
}
