/*
 * Draws a pet card whose extras depend on the list that it stands in. `petCards` makes a row class
 * with the parts and the tap handler built in, and `onData` then switches each part on or off for
 * the entry at hand, which is a pet or a slot. A timer runs while the card is enabled and keeps
 * the rest countdown current. Whether a pet is pairing or on a trip is read from its `status`
 * array.
 */
import { bounce } from "#core/kit/effects/bounce.ts";
import { Caption, colours, Fit, Line, PetTile } from "#core/kit/index.ts";
import { Veil, VeilText } from "#core/kit/pets/PetVeil.tsx";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Node, Sprite, use } from "#engine";
import {
  canPair,
  formatPedigree,
  getPetNatureIcon,
  getPetQualityPrestige,
  isPet,
  type ListedPet,
  pet,
  type RosterEntry,
  restLeft,
} from "../model/PetsProxy.ts";
import { PairingOverlay } from "./overlays.tsx";

/** What a card can show besides picture, frame and badge. */
export type CardPart = "name" | "pedigree" | "prestige" | "nature" | "check" | "lock" | "pairing" | "rest" | "trip";

/** The condition on the locked slot at a roster's end. */
export const limitText = { fontSize: 24, maxWidth: 166, align: "center", color: colours.text } as const;

/** The parts that each kind of list shows. */
export const cardParts = {
  pairing: ["name", "check", "pairing", "rest"],
  manager: ["name", "pedigree", "prestige", "pairing", "lock"],
  trip: ["name", "pedigree", "check", "trip"],
} satisfies Record<string, CardPart[]>;

/** The card of an adult pet, or of the slot that ends a roster; 200 x 240. For a list, see `petCards`. */
export class PetsCardItem extends BaseItem<RosterEntry> {
  /** Set it before `data`. */
  parts: CardPart[] = cardParts.pairing;
  /**
   * Read at the time of the tap, so it may be replaced while the card is on show.
   */
  onClick: ((card: PetsCardItem) => void) | null = null;
  private tile!: PetTile;
  private nameLabel!: Label;
  private limitLabel!: Label;
  private pedigree!: Label;
  private prestige!: Label;
  private nature!: Sprite;
  private checked!: Node;
  private sellLock!: Node;
  private pairing!: PairingOverlay;
  private cannotCheck!: Node;
  private restTime!: Label;
  private onTrip!: Node;

  override render() {
    this.checked = (
      <Sprite name="Checked" src="image/comPet/card/chosen" size={[208, 246]}>
        <Sprite src="image/comPet/card/checked" x={74} y={94} />
      </Sprite>
    );
    this.sellLock = <Sprite name="eSellLock" src="image/comPet/petNew/infoIcon/lock" fit={[44, 44]} x={70} y={90} />;
    this.cannotCheck = (
      <Veil name="CannotCheck" high={86}>
        <VeilText name="CannotLabel" text="ui_pets93" y={18} />
        <VeilText ref={(label) => (this.restTime = label)} name="CannotTimeLabel" y={-17} color={colours.orangeEdge} />
      </Veil>
    );
    this.onTrip = (
      <Veil name="CannotCheckOut" high={60}>
        <VeilText name="CannotLabelOut" text="ui_pets50" />
      </Veil>
    );
    const button = use(Button, { onClick: () => this.tapped(), pressedScale: 0.96 });
    return (
      <Node name="PetsCardItem" size={[200, 240]} components={[button]}>
        <PetTile ref={(tile) => (this.tile = tile)} />
        <Plate name="NameLabel" y={-84} width={172} fontSize={24} ref={(label) => (this.nameLabel = label)} />
        <Line ref={(label) => (this.limitLabel = label)} name="Limit" {...limitText} y={-48} />
        <Plate name="Pedigree" x={56} y={-48} width={62} ref={(label) => (this.pedigree = label)} />
        <Plate
          name="PrestigeLabel"
          x={-52}
          y={-48}
          width={68}
          icon={prestigeIcon}
          ref={(label) => (this.prestige = label)}
        />
        <Sprite ref={(icon) => (this.nature = icon)} name="NatureIcon" fit={[44, 44]} x={70} y={42} />
        {this.sellLock}
        {this.cannotCheck}
        {this.onTrip}
        <PairingOverlay ref={(overlay) => (this.pairing = overlay)} onRecalled={() => this.onData()} />
        {this.checked}
      </Node>
    );
  }

  override onEnable() {
    // The countdown has to move between two calls of `onData`, so the card polls it itself for as
    // long as it is enabled.
    this.schedule(this.showRest, 1);
  }

  override onDisable() {
    this.unschedule(this.showRest);
  }

  private tapped() {
    // What keeps a busy pet answers for it.
    for (const veil of [this.cannotCheck, this.onTrip]) if (veil.active) bounce(veil);
    // The handler is called for busy pets and for slots too. A host that picks pets has
    // `isCanCheck` to tell them apart.
    this.onClick?.(this);
  }

  /** The card's pet; undefined for a slot. */
  get adult(): ListedPet | undefined {
    // The check for missing data comes first because the timer may ask before the card has been
    // given an entry.
    return this.data && isPet(this.data) ? this.data : undefined;
  }

  isCanCheck() {
    return this.adult !== undefined && canPair(this.adult);
  }

  /**
   * The mark lives on the pet's record and not on the card, so it stays with the pet when the row
   * is given another entry.
   */
  isChecked() {
    return Boolean(this.adult?.isCheck);
  }

  override onData() {
    const { data, adult, tile } = this;
    // False for a slot whatever `parts` holds, so a card that goes from a pet to a slot loses all
    // the pet's extras.
    const shows = (part: CardPart) => Boolean(adult) && this.parts.includes(part);
    const isLockedSlot = !isPet(data) && Boolean(data.lockIsland);
    // This comes before the lock's pictures below, so that those have the last word on the frame
    // and the icon.
    tile.data = data;
    // The lock makes room for the limit's text.
    Object.assign(tile.icon.node, isLockedSlot ? { y: 56, scale: 0.7 } : { y: 14, scale: 1 });
    if (isLockedSlot) {
      tile.frame.src = "image/comPet/quality/panel_rank_lock";
      tile.icon.src = "image/comPet/petImage/pet_lock";
    }
    this.limitLabel.string = isLockedSlot ? pet.Data.petLimitDes : "";
    // Either a part that is not wanted or a missing pet makes the words falsy, and the plate
    // hides.
    showOnPlate(this.nameLabel, shows("name") && adult?.name);
    showOnPlate(this.pedigree, shows("pedigree") && adult && formatPedigree(adult.pedigree));
    showOnPlate(
      this.prestige,
      shows("prestige") && adult && `${getPetQualityPrestige(adult.quality, adult.qualityLvl)}`,
    );
    this.nature.node.active = shows("nature");
    this.checked.active = shows("check") && this.isChecked();
    this.sellLock.active = shows("lock") && Boolean(adult?.lock);
    this.onTrip.active = shows("trip") && Boolean(adult?.status[2]);
    // Both veils start hidden, since the card may still show those of its last entry. The pairing
    // overlay and `showRest` bring them back where they apply.
    this.pairing.node.active = this.cannotCheck.active = false;
    // A slot is finished here: the lines below read the pet's fields.
    if (!adult) return;
    this.nature.src = getPetNatureIcon(adult.nature);
    // The overlay sets its own visibility from the pet's status, so it may stay hidden even where
    // the part is wanted.
    if (shows("pairing")) this.pairing.data = adult;
    this.showRest();
  }

  private showRest = () => {
    const { adult, cannotCheck } = this;
    // A pet with a pairing status gets no rest veil, which leaves the card to the pairing overlay.
    const isShown = adult && this.parts.includes("rest") && !adult.status[0];
    const seconds = isShown ? restLeft(adult) : 0;
    // Since this runs each second, the veil goes by itself once the rest is over, without new
    // data.
    cannotCheck.active = seconds > 0;
    if (seconds) this.restTime.string = formatTimeUnit(seconds * 1000);
  };
}

/** The row class for a list of cards: `<BaseList item={petCards(cardParts.trip, (card) => …)} />`. */
export const petCards = (parts: CardPart[], onClick: (card: PetsCardItem) => void): (new () => PetsCardItem) =>
  class extends PetsCardItem {
    /**
     * Field initialisers of a subclass run after those of its base, so these two replace the
     * default parts and the null handler before a list can hand the card any data.
     */
    override parts = parts;
    override onClick = onClick;
  };

const prestigeIcon = "image/comIcon/comIcon_prestige";

interface PlateProps {
  name: string;
  x?: number;
  y: number;
  width: number;
  fontSize?: number;
  icon?: string;
  ref: (label: Label) => void;
}

/** A few words on a dark strip. */
function Plate({ name, width, fontSize = 22, icon, ref, ...place }: PlateProps) {
  // The caption shrinks to what the plate leaves: the prestige plate, 68 wide with an icon, leaves
  // 38, and the pedigree plate, 62 wide without one, leaves 50.
  const fit = use(Fit, { width: width - (icon ? 30 : 12) });
  return (
    <Sprite src="image/comPet/card/plate" size={[width, 34]} {...place}>
      {icon && <Sprite src={icon} fit={[34, 34]} x={8 - width / 2} />}
      <Caption
        ref={ref}
        name={name}
        x={icon ? 10 : 0}
        fontSize={fontSize}
        outlineWidth={2}
        outlineColor={colours.pillEdge}
        components={[fit]}
      />
    </Sprite>
  );
}

/** Without words the plate hides. */
function showOnPlate(label: Label, words: string | false | undefined) {
  label.string = words || "";
  // The label's parent is the strip that `Plate` draws around it, so hiding the label alone would
  // leave an empty strip. A prestige of 0 arrives as the string "0", which is truthy, and stays
  // visible.
  if (label.node.parent) label.node.parent.active = Boolean(words);
}
