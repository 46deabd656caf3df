/*
 * Arranges the tabs and the card list, and passes their events on to the host. It keeps no state:
 * a chosen tab goes to `onTab` and a tapped card to `onCard`. The host receives the tabs and the
 * list through the two refs and fills them itself.
 */
import { Empty } from "#core/kit/index.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { Node } from "#engine";
import type { PetTitle, RosterEntry } from "../model/PetsProxy.ts";
import { type CardPart, type PetsCardItem, petCards } from "./PetsCardItem.tsx";
import { SpeciesTabs } from "./PetsPairTitleItem.tsx";

interface Props {
  parts: CardPart[];
  onCard: (card: PetsCardItem) => void;
  onTab: (title: PetTitle) => void;
  tabsRef: (tabs: SpeciesTabs) => void;
  listRef: (list: BaseList<RosterEntry>) => void;
}

/** Species tabs above three columns of cards. It fills its parent, which is at least 640 wide. */
export function CardGrid({ parts, onCard, onTab, tabsRef, listRef }: Props) {
  const nobody = <Empty name="Nobody" text="pets_nobody" margins={{ centerX: 0, centerY: -50 }} active={false} />;
  // Three cards of 200, two gaps of 12 and the left inset of 8 make 632, which fits the list's
  // 640.
  return (
    <Node margins={{ left: 0, right: 0, top: 0, bottom: 0 }}>
      <SpeciesTabs ref={tabsRef} onSelect={onTab} margins={{ centerX: 0, top: 0 }} />
      <BaseList<RosterEntry>
        ref={listRef}
        name="PetList"
        item={petCards(parts, onCard)}
        layoutType="grid"
        size={[640, 400]}
        spacingX={12}
        spacingY={10}
        left={8}
        top={10}
        bottom={12}
        margins={{ centerX: 0, top: 106, bottom: 0 }}
        emptyNode={nobody}
      />
      {nobody}
    </Node>
  );
}
