import { Lettering } from "./lettering.ts";
import { type PhraseKey, type PhraseValues, phrases } from "./phrases.ts";

/**
 * A run of plain text. The node has the text's size as soon as the text is set.
 *
 * `text` names a phrase, which follows the player's language and is filled with `values`; `string` is shown as it is.
 */
export class Label extends Lettering {
  protected override runs() {
    return [{ text: this.look.string, letters: this.look }];
  }

  protected override lookup(key: PhraseKey, values?: PhraseValues) {
    return phrases.lookup(key, values);
  }
}
