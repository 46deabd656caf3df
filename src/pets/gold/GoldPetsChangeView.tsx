/*
 * Builds a dialog with two rows that set an old value against a new one: the shop's name, and the
 * pet's income there. `render` makes the frame and keeps references to the pet figure and the row
 * field, which `draw` then fills from the pet's current record. Confirming leaves the request and
 * the spreading of its reply to `placeGoldPet`; cancelling only hides the dialog.
 */
import type { IslandBuild } from "#core/data/wire.ts";
import { colours, Dialog, Field, Fit, Line, Name, PetFigure, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, Sprite, use } from "#engine";
import { getPetDataById } from "../model/PetsProxy.ts";
import { gainAt, gainAtWork, placeGoldPet } from "./placement.ts";

/**
 * Ties the view's name to its data, so that `this.data` and the `openView` call in the choice view
 * are checked against one shape.
 */
declare module "#core/feature.ts" {
  interface Views {
    GoldPetsChangeView: { buildData: IslandBuild; petId: number };
  }
}

interface ChangeProps {
  name: string;
  text: TextKey;
  from: string;
  to: string;
  /**
   * Draws the new value in the colour for a shortage.
   */
  isLoss?: boolean;
}

function Change({ name, text, from, to, isLoss }: ChangeProps) {
  // Called once for each label, so that the two do not share one component list.
  const narrow = () => [use(Fit, { width: 200 })];
  return (
    <Sprite name={name} src="image/kit/row" size={[540, 124]}>
      <Line text={text} y={32} />
      <Name name="Old" string={from} x={-146} y={-18} components={narrow()} />
      <Sprite src="image/pets/details/arrow" y={-18} />
      <Name
        name="New"
        string={to}
        x={146}
        y={-18}
        color={isLoss ? colours.short : colours.stamp}
        components={narrow()}
      />
    </Sprite>
  );
}

/** Asks before a pet moves from one shop to another, and shows what it earns in each. */
export class GoldPetsChangeView extends BaseView<"GoldPetsChangeView"> {
  private figure!: PetFigure;
  private rows!: Node;

  override render() {
    return (
      <Dialog title="petrate004" spacing={20} onClose={() => this.hide()}>
        <Node size={[400, 230]}>
          <Sprite src="image/pets/home/podium" scale={0.7} y={-84} />
          <PetFigure ref={(figure) => (this.figure = figure)} y={-84} scale={0.9} />
        </Node>
        <Field ref={(rows) => (this.rows = rows)} />
        <Layout type="row" align="center" spacing={30}>
          <TextButton
            name="BtnCancel"
            text="petrate005"
            colour="blue"
            ref={(button) => (button.sound = "normal_close_btn")}
            onClick={() => this.hide()}
          />
          <TextButton name="BtnConfirm" text="petrate006" onClick={() => this.confirm()} />
        </Layout>
      </Dialog>
    );
  }

  override draw() {
    const { buildData, petId } = this.data;
    const adult = getPetDataById(petId);
    // It may have moved already, and only the answer was lost.
    if (!adult || adult.bindBuild === buildData.name) return this.hide();
    // The old shop loses the pet's whole share, while the new one gains only the difference to the
    // pet it has. With `goldAdd` 0.5, a former shop worth 800 loses 400; a new shop worth 1000
    // whose pet has rate 0.2 gains 1000 * (0.5 - 0.2) = 300. As 300 < 400, the row is marked as a
    // loss. The gain is negative when the present pet is the better one.
    const [loss, gain] = [gainAtWork(adult), gainAt(buildData, adult)];
    this.figure.data = adult;
    // A repeated draw would otherwise add a second pair of rows below the first.
    this.rows.removeChildren();
    this.rows.add(<Change name="Shop" text="petrate007" from={i18n.t(adult.bindBuild)} to={i18n.t(buildData.name)} />);
    this.rows.add(
      <Change name="Rate" text="petrate008" from={formatNum(loss)} to={formatNum(gain)} isLoss={gain < loss} />,
    );
  }

  /**
   * The dialog stays up until the pet is placed. If the request rejects, the sound and the hiding
   * are skipped, and the dialog remains.
   */
  private async confirm() {
    await placeGoldPet(this.data.buildData.id, this.data.petId);
    SoundManager._ins.playEffect(SoundType.normal_close_btn);
    this.hide();
  }
}
