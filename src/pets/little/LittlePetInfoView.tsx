/*
 * Shows one little pet in a dialog, mixing two sources: the config passed as view data gives
 * title, quality and effect wording, and littlePetState gives level and bonuses from the model.
 * Rendering builds two empty containers, and draw fills them, so render has to come first.
 */
import { colours, Dialog, Field, Line, Name } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, Sprite } from "#engine";
import { LittlePetIcon, PiecesBar } from "./LittlePetCell.tsx";
import { effectText, littlePetState } from "./LittlePetCtl.ts";
import { QualityName } from "./QualityName.tsx";
import type { LittlePetConfig } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    LittlePetInfoView: LittlePetConfig;
  }
}

/**
 * The heading is a text key that gets translated, whereas the second line takes a finished string,
 * because it joins config wording with a computed bonus.
 */
const Effect = ({ name, text, string }: { name: string; text: TextKey; string: string }) => (
  <Sprite src="image/kit/row" size={[540, 112]}>
    <Name text={text} x={-240} y={22} anchor={[0, 0.5]} fontSize={30} />
    <Line name={name} string={string} x={-240} y={-20} anchor={[0, 0.5]} fontSize={28} color={colours.stamp} />
  </Sprite>
);

/** A little pet's level and its two effects. */
export class LittlePetInfoView extends BaseView<"LittlePetInfoView"> {
  private head!: Node;
  private effects!: Node;

  override render() {
    this.head = <Node size={[560, 190]} />;
    return (
      <Dialog title="littlePet08" spacing={18} onClose={() => this.close()}>
        {this.head}
        <Field ref={(rows) => (this.effects = rows)} />
      </Dialog>
    );
  }

  /**
   * Both containers are emptied before they are filled, so drawing again replaces the content
   * instead of doubling it. A pet without an entry shows LV.0 and zero bonuses.
   */
  override draw() {
    const { id, title, quality, des } = this.data;
    const { level, ownBonus, teamBonus } = littlePetState(id);
    this.head.removeChildren();
    this.head.add(
      <Node>
        <LittlePetIcon id={id} x={-180} scale={1.2} />
        <Name name="Name" string={title} x={-60} y={62} anchor={[0, 0.5]} fontSize={40} />
        <Layout type="row" align="center" x={-60} y={4} anchor={[0, 0.5]}>
          <Line text="littlePet10" fontSize={28} />
          <QualityName quality={quality} />
        </Layout>
        <Name name="Level" string={`LV.${level}`} x={-60} y={-56} anchor={[0, 0.5]} fontSize={30} />
        <PiecesBar id={id} size={[230, 36]} x={160} y={-56} />
      </Node>,
    );
    this.effects.removeChildren();
    // The order in `des` matters: entry 0 describes the own effect and entry 1 the team effect. A
    // missing entry leaves just the bonus text.
    this.effects.add(<Effect name="OwnEffect" text="littlePet17" string={effectText(des[0], ownBonus)} />);
    this.effects.add(<Effect name="TeamEffect" text="littlePet16" string={effectText(des[1], teamBonus)} />);
  }
}
