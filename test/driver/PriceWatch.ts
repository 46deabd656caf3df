import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { type Button, buttonTapped, stage } from "#engine";
import type { SentRequest } from "./Network.ts";
import { textsIn } from "./screen.ts";

/** How many frames around a button may name its price: its row, its panel and its view. */
const reach = 3;

/** Longer texts are lists, in which any number would be found. */
const longest = 1500;

/**
 * Sees whether the amounts that taps take stood on the tapped button or around it. Shop levels and merge moves are paid
 * in batches, long after their taps.
 */
export class PriceWatch {
  private place = "";
  private words: string[] = [];

  constructor() {
    buttonTapped.on((button) => this.note(button));
  }

  /** The words as the finger meets them, before the tap changes them. */
  private note({ node }: Button) {
    this.place = `${node.parent?.name ?? ""}/${node.name}`;
    this.words = [textsIn(node).join(" ")];
    for (let at = node.parent; at && at !== stage.root && this.words.length <= reach; at = at.parent) {
      const words = textsIn(at).join(" ");
      if (words.length > longest) break;
      if (words !== this.words.at(-1)) this.words.push(words);
    }
  }

  /** What is paid from now on belongs to no tap so far. */
  forget() {
    this.place = "";
  }

  /** What is wrong with a request's payment; null when nothing is, or when no tap has come before it. */
  faultOf({ path, params }: SentRequest, key: string, amount: number): string | null {
    const isBatch = path === ServerMsg.merge_action || params.type === "output";
    if (amount <= 1 || isBatch || !this.place || this.words.some((words) => names(words, amount))) return null;
    return `A tap on ${this.place} takes ${amount} ${key}, which stands nowhere near: ${this.words.join(" | ")}`;
  }
}

/** Whether a text has this amount, and not only as a part of another. */
const names = (words: string, amount: number) =>
  [String(amount), formatNum(amount)].some((written) =>
    words.split(written).some((before, index, parts) => {
      const after = parts[index + 1];
      return after !== undefined && !/[\d.]$/.test(before) && !/^[\d万亿]|^\.\d/.test(after);
    }),
  );
