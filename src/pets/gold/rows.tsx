/*
 * Supplies the parts of the gold-pet choice list: section titles, pet rows and the row shown when
 * no pet is free. The `type` of a row selects its button, its texts and whether it names a shop.
 * The rows hold no state and decide nothing; a tap goes to the `onClick` that the list gives them.
 */
import { colours, Ground, ItemRow, Line, Name, PetsQualityItem, SectionTitle, TextButton } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum, toPercent } from "#core/utils/numbers.ts";
import { Button, Layout, Node, Sprite, use } from "#engine";
import { getPetImage } from "../model/PetsProxy.ts";
import type { PetAdultData } from "../wire.ts";
import { speedAtWork } from "./placement.ts";

/** Pets that serve no shop, and pets that serve one. */
type GoldPetSelectType = "free" | "bind";

/**
 * Used by the choice view too, which makes its scroll area 34 wider than this.
 */
export const rowWidth = 610;

/**
 * Looks for the two types that have a button. The button names matter beyond the display:
 * `getGuideNode` in the choice view searches for them. `as const` keeps the texts and colours as
 * literal types.
 */
const kinds = {
  free: { title: "petrate0026", button: { name: "eSelectBtn", text: "petrate0025", colour: "green" } },
  bind: { title: "ui_set28", button: { name: "eChangeBtn", text: "ui_pets201", colour: "orange" } },
} as const;

export const GoldPetSelectTitle = ({ type }: { type: GoldPetSelectType }) => <SectionTitle text={kinds[type].title} />;

interface Props {
  /** "here" for the shop's own pet. */
  type: GoldPetSelectType | "here";
  data: PetAdultData;
  /**
   * Not used by a row of type "here", which has nothing to choose.
   */
  onClick: () => void;
}

export function GoldPetSelectItem({ type, data, onClick }: Props) {
  const { species, quality, goldAdd, bindBuild } = data;
  const tile = (
    <Sprite src={`image/goldPet/goldPetSelect/select_pet_quality_bg_${quality}`} size={[124, 124]}>
      <Sprite src={getPetImage(species, quality)} fit={[108, 108]} />
      <PetsQualityItem data={data} anchor={[0, 0.5]} x={-66} y={48} scale={0.7} />
    </Sprite>
  );
  // Silences the button's own tap sound; `placeGoldPet` plays one when the pet is in place.
  const mute = (button: Button) => (button.sound = null);
  // Being a const, this also narrows `type` in the branches below, which is why `kinds[type]`
  // compiles there without "here".
  const isHere = type === "here";
  const action = isHere ? (
    <Name text="petrate0030" fontSize={28} color={colours.stamp} />
  ) : (
    <TextButton {...kinds[type].button} isSmall ref={mute} onClick={onClick} />
  );
  const bonus = formatNum(toPercent(goldAdd));
  return (
    <ItemRow
      name="GoldPetSelectItem"
      subject={data.id}
      size={[rowWidth, 150]}
      tile={tile}
      action={action}
      onClick={isHere ? undefined : onClick}
    >
      <Layout type="row" align="center" height={42}>
        <Name text="petrate0023" fontSize={30} />
        <Name name="Bonus" text="petrate0024" values={{ 1: bonus }} color={colours.stamp} />
      </Layout>
      {type !== "free" && (
        <Line
          name="Shop"
          text="petrate0027"
          values={{ 1: i18n.t(bindBuild), 2: formatNum(speedAtWork(data)) }}
          fontSize={22}
        />
      )}
    </ItemRow>
  );
}

/**
 * The row and its button share one handler, so a tap beside the button works as well.
 * `getPetImage` without a species gives the picture for no particular pet.
 */
export const NoFreePet = ({ onClick }: { onClick: () => void }) => (
  <Node name="NoFreePet" size={[rowWidth, 150]} components={[use(Button, { onClick, pressedScale: 0.97 })]}>
    <Ground src="image/kit/row" />
    <Sprite src={getPetImage()} fit={[100, 100]} x={-228} />
    <Line text="petrate0028" x={-160} anchor={[0, 0.5]} fontSize={28} />
    <TextButton name="eGetBtn" text="petrate0029" isSmall size={[200, 72]} colour="orange" x={186} onClick={onClick} />
  </Node>
);
