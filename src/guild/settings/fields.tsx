/*
 * Holds the parts that the guild's text dialogs build on: a field that cuts its text, a check of a
 * name and its price, and a button that shows the price.
 */
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { Input, TextButton } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import type { EditBox } from "#engine";

interface Props {
  placeholder: TextKey;
  /** The width to which the text is cut when editing ends. */
  cutAt: number;
  ref: (box: EditBox) => void;
  lines?: number;
}

export function CutInput({ placeholder, cutAt, ref, lines = 1 }: Props) {
  // Hooks the cut onto the box before handing it to the caller's `ref`; a caller that sets its own
  // `onEnd` would replace the cut.
  const take = (box: EditBox) => {
    box.onEnd = (text) => (box.string = ReplaceCharEx(text, cutAt));
    ref(box);
  };
  return <Input name="Text" ref={take} placeholder={placeholder} multiline={lines > 1} size={[560, 36 + 40 * lines]} />;
}

/** Whether a name may be sent and paid for; tells the player if not. */
export function checkName(name: string, price: number, extraData?: { noCloseView: true }): boolean {
  // Spreading counts code points, so an emoji stored as a surrogate pair counts once and not
  // twice. Lengths 0 and 1 get different messages; from 2 on the price is checked.
  const { length } = [...name];
  if (length > 1) return !lacksDiamonds(price, extraData);
  TipDefeat.show(i18n.t(length ? "guild101" : "guild100"));
  return false;
}

export const PaidConfirmButton = ({ text, price, onClick }: { text: TextKey; price: number; onClick: () => void }) => (
  <TextButton
    name="BtnConfirm"
    string={`${price} ${i18n.t(text)}`}
    icon="image/comIcon/comIcon_diamond"
    size={[320, 96]}
    onClick={onClick}
  />
);
