/*
 * Makes the two notes of a picker, a pet's attributes and the table of nature bonuses, on a shared
 * pop-up. The pop-up wraps its panel in a cover that fills the parent and takes the touch, grows
 * the panel in, and destroys the whole cover after the panel has shrunk. Both notes only compute a
 * place and contents, once, from their arguments and the model.
 */
import { colours, Ground, Line } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNumAccuracy } from "#core/utils/numbers.ts";
import { type Children, fill, markup, Node, type NodeProps, RichText, Sprite, stage, tween, type Vec2 } from "#engine";
import { attributeIcons, PetNature } from "#pets/model/PetsProxy.ts";
import { countNatures, getNatureImage, percentOf, petsOf, propertyTexts, smash } from "../model/PetSmashProxy.ts";

/** A note that pops up over a picker; a tap anywhere closes it. */
function PopUp({ name, children, ...place }: NodeProps & { children?: Children }) {
  const panel = (
    <Node {...place} scale={0}>
      <Ground src="image/kit/row_orange" />
      {children}
    </Node>
  );
  // The cover is declared further down, which works because this runs only on a touch, when it
  // exists. It is destroyed after the tween, or the shrinking would not be seen.
  const close = () => {
    SoundManager._ins.playEffect(SoundType.normal_btn);
    tween(panel)
      .to(0.2, { scale: 0 }, "sineIn")
      .call(() => cover.destroy())
      .start();
  };
  const cover = (
    <Node name={name} margins={fill} touch={{ end: close }}>
      {panel}
    </Node>
  );
  tween(panel).to(0.2, { scale: 1 }, "backOut").start();
  return cover;
}

const tipWidth = 280;

/** A pet's attributes above its card, kept on the screen. `at` is seen from the middle of the stage. */
export function AttributeTip({ prop, at }: { prop: number[]; at: Vec2 }) {
  // The farthest the middle may lie from the centre with the panel still on the stage: on a width
  // of 720, (720 - 280) / 2 = 220. A card at 250 then gets its tip at 220 - 50 = 170, and one at
  // -250 at -170.
  const reach = (stage.width - tipWidth) / 2;
  const x = Math.abs(at.x) > reach ? Math.sign(at.x) * (reach - 50) : at.x;
  return (
    <PopUp name="TipProp" size={[tipWidth, 190]} anchor={[0.5, 0]} x={x} y={at.y + 80}>
      {propertyTexts.map((text, index) => (
        <Node y={148 - 50 * index}>
          <Sprite src={attributeIcons[index]} fit={[40, 40]} x={-98} />
          <Line text={text} x={-40} />
          <Line string={String(formatNumAccuracy(prop[index] ?? 0, 1))} color={colours.text} x={60} />
        </Node>
      ))}
    </PopUp>
  );
}

/** What each nature adds by the number of its pets; the lineup's own numbers stand out. It hangs from `top`. */
export function BonusTable({ ids, top }: { ids: number[]; top: number }) {
  const counts = countNatures(petsOf(ids));
  // The nature's number picks both place and text: 1 stands at y = 116 with ui_pets315, 2 at y =
  // 42 with ui_pets316.
  const row = (nature: number) => {
    // A nature without a configuration yields no steps, and so a row with empty values instead of
    // an error.
    const steps = Object.entries(smash.Data.teamNatureAddConfig[nature]?.add ?? {});
    const joined = (write: (count: string, bonus: number) => string) => {
      // Object keys are strings, hence the conversion before comparing. With two pets of this
      // nature, the step keyed "2" is coloured in both lists.
      const marked = ([count, bonus]: [string, number]) =>
        Number(count) === counts[nature] ? `<color=#22ac94>${write(count, bonus)}</color>` : write(count, bonus);
      return markup(steps.map(marked).join("/"));
    };
    // Value 1 lists the counts and value 2 the bonuses, both in the order of the steps, so that
    // the entries pair up by position.
    const values = { 1: joined((count) => count), 2: joined((_, bonus) => `${percentOf(bonus)}%`) };
    return (
      <Node y={190 - 74 * nature}>
        <Sprite src={getNatureImage(nature)} fit={[52, 52]} x={-310} />
        <RichText
          text={`ui_pets${314 + nature}` as TextKey}
          values={values}
          color={colours.text}
          fontSize={24}
          maxWidth={600}
          anchor={[0, 0.5]}
          x={-272}
        />
      </Node>
    );
  };
  return (
    <PopUp name="TipInfo" size={[710, 350]} y={top - 175}>
      {Object.values(PetNature).map(row)}
    </PopUp>
  );
}
