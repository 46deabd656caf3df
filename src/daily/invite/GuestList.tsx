/*
 * Draws a dialog with a numbered list of players and an invite button, for whichever view supplies
 * the guests and the callbacks. The dialog fetches nothing itself: it hands a fill function to its
 * `ref`, and the guests appear when the caller runs that function. Each row builds its title first
 * and gives the title's label and gender sprite to the player head, which writes into them.
 */
import { ComHead, Dialog, Fit, ItemRow, Line, Name, type PlayerHeadInfo, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { canShare } from "#core/utils/channel.ts";
import { getNowTime, showElapseTime } from "#core/utils/times.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { type Label, Layout, Node, Sprite, use } from "#engine";

/** `at` is when they were last there, in seconds of server time. */
export type Guest = PlayerHeadInfo & { name: string; at?: number };

const GuestRow = listRow([540, 150], (guest: Guest, index) => {
  // Both are set by the refs inside `title`, so `title` has to be created before `head`. In the
  // other order the head would receive null for both. A guest without a gender leaves `gender`
  // null.
  let nameLabel: Label | null = null;
  let gender: Sprite | null = null;
  const title = (
    <Layout type="row" align="center" spacing={8} height={40} useScale>
      {guest.gender !== undefined && <Sprite ref={(sprite) => (gender = sprite)} fit={[30, 30]} />}
      <Name name="Name" ref={(label) => (nameLabel = label)} components={[use(Fit, { width: 240 })]} />
    </Layout>
  );
  // The head writes the name, or the player's remark in its place.
  const head = (
    <ComHead
      nameLabel={nameLabel}
      gender={gender}
      number={guest.prestige === undefined ? null : "prestige"}
      x={24}
      data={guest}
    />
  );
  // The index counts from 0, so the first row shows 1. The time line is left out only for an
  // undefined `at`; a value of 0 still gets one.
  return (
    <ItemRow
      name="Guest"
      size={[540, 150]}
      tile={
        <Node size={[164, 116]}>
          <Name string={String(index + 1)} x={-62} components={[use(Fit, { width: 40 })]} />
          {head}
        </Node>
      }
      onClick={() => head.getComponent(ComHead)?.showCard()}
    >
      {title}
      {guest.at !== undefined && (
        <Line text="popularize14" values={{ 1: showElapseTime(getNowTime() - guest.at) }} fontSize={24} />
      )}
    </ItemRow>
  );
});

interface Props {
  onInvite: () => void;
  onClose: () => void;
  /** Gives the function that fills the list. */
  ref: (show: (guests: Guest[]) => void) => void;
}

/** The dialog of the players whom somebody has invited. */
export function GuestList({ onInvite, onClose, ref }: Props) {
  const fill = (list: BaseList) =>
    ref((guests) => {
      // Replaces the rows rather than adding to them, so the caller may fill the list again
      // without duplicates.
      list.replaceAll(guests);
    });
  return (
    <Dialog title="popularize4" spacing={22} onClose={onClose}>
      <ListField ref={fill} item={GuestRow} size={[540, 600]} empty="popularize13" />
      <TextButton name="BtnInvite" text="popularize6" active={canShare()} onClick={onInvite} />
    </Dialog>
  );
}
