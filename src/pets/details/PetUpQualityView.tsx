/*
 * Shows what the next grade of a pet brings and costs, and carries out the training. `draw` takes
 * the record fresh from the model and rebuilds the sheet and the condition, or closes the view if
 * no grade is left. `train` sends the request, puts the reply into the model, tells the other
 * views and then calls `draw` again, so the dialog moves on to the following grade. If the request
 * yields no reply, `offerToys` checks whether buying toys alone would close the gap.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { send } from "#core/flows/send.ts";
import { colours, Dialog, Line, Name, PetTile, SectionTitle, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { clock, type Label, Layout, Node, Sprite } from "#engine";
import { takeShops } from "../manager/actions.ts";
import { finePets, getPetDataById, pet, takePets } from "../model/PetsProxy.ts";
import { presentOnePet } from "../reveal/presentPet.ts";
import type { PetAdultData } from "../wire.ts";
import { PetTrainRewardCell } from "./PetTrainRewardCell.tsx";
import { formatBonus } from "./parts.tsx";
import { TrainingCondition } from "./TrainingCondition.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PetUpQualityView: PetAdultData;
  }
}

/**
 * The display form: SSR with 2 reads "SSR+2", and with 0 just "SSR".
 */
const gradeName = (quality: string, plus: number) => (plus > 0 ? `${quality}+${plus}` : quality);

/**
 * One row of the comparison: caption, present value, arrow and the value after training.
 */
const Change = ({ text, now, next, y }: { text: TextKey; now: string; next: string; y: number }) => (
  <Sprite name="Change" src="image/kit/row" size={[560, 68]} y={y}>
    <Line text={text} x={-256} y={2} anchor={[0, 0.5]} />
    <Name name="Now" string={now} x={10} y={2} fontSize={30} />
    <Sprite src="image/pets/details/arrow" x={104} y={2} scale={0.7} />
    <Name name="Next" string={next} x={196} y={2} fontSize={30} color={colours.stamp} />
  </Sprite>
);

/** How many pets of its breed are SSR or better. */
const peersOf = ({ species }: PetAdultData) => finePets().filter((one) => one.species === species).length;

/** Raises a pet by one grade, and shows beforehand what that brings and costs. */
export class PetUpQualityView extends BaseView<"PetUpQualityView"> {
  private sheet!: Node;
  private condition!: Node;
  private action!: Label;

  /**
   * The amounts the player has are read while drawing, so a change of them needs a full redraw to
   * show up.
   */
  override readonly handlers = { [EventConst.RefreshPetProp]: this.draw };

  override render() {
    return (
      <Dialog title="ui_pets405" spacing={16} onClose={() => this.close()}>
        <Node ref={(node) => (this.sheet = node)} size={[560, 740]} />
        <Node ref={(node) => (this.condition = node)} size={[560, 36]} />
        <TextButton
          name="BtnTrain"
          string=""
          labelRef={(label) => (this.action = label)}
          onClick={() => this.train()}
        />
      </Dialog>
    );
  }

  override draw() {
    const adult = getPetDataById(this.data.id);
    // The last step may have been taken, or the pet be gone.
    if (!adult?.trainNext[0]) return this.close();
    // The view was opened with a copy; from here on, `train` and `offerToys` work with the current
    // record.
    this.data = adult;
    const { species, quality, qualityLvl, score, lvls, trainNext, upgradeQualityNeed } = this.data;
    // The order of this tuple is fixed: next quality, next plus, next score, next top level, then
    // the bonus of now and the bonus after. The fifth entry is thus the present value, not a
    // coming one.
    const [nextQuality, nextPlus, nextScore, nextTop, bonus, nextBonus] = trainNext;
    this.action.string = this.data.upgradeQualityBtnName;
    // Each grade costs a lot: a double tap pays for one.
    this.action.node.subject = gradeName(quality, qualityLvl);
    // Having enough fine pets of the breed matters for the step up from SSR alone, so the line is
    // hidden for other qualities. `offerToys` applies the same test.
    this.condition.active = quality === "SSR";
    // `draw` runs again after each training and refresh; without emptying both holders, new
    // content would pile up on the old.
    this.condition.removeChildren();
    this.condition.add(<TrainingCondition of={adult} count={peersOf(adult)} limit={pet.Data.canTrainLimit} />);
    this.sheet.removeChildren();
    this.sheet.add(
      <Node>
        <PetTile data={this.data} x={-150} y={256} />
        <Sprite src="image/pets/details/arrow" y={256} scale={1.3} />
        <PetTile data={{ species, quality: nextQuality, qualityLvl: nextPlus }} x={150} y={256} />
        <Change text="ui_pets369" now={gradeName(quality, qualityLvl)} next={gradeName(nextQuality, nextPlus)} y={88} />
        <Change text="ui_pets311" now={formatNum(score)} next={formatNum(nextScore)} y={16} />
        <Change text="ui_pets406" now={`${lvls[1]}`} next={`${nextTop}`} y={-56} />
        <Change text="ui_pets407" now={formatBonus(bonus)} next={formatBonus(nextBonus)} y={-128} />
        <SectionTitle text="ui_pets259" y={-198} />
        <Layout type="row" align="center" spacing={10} height={140} y={-300}>
          {upgradeQualityNeed.map(({ type, num }) => (
            <PetTrainRewardCell data={{ type, needNum: num, haveNum: DataProxy.getCoinsCnt(type), scale: 0.8 }} />
          ))}
        </Layout>
      </Node>,
    );
  }

  private async train() {
    const { id, quality, qualityLvl } = this.data;
    // The grade the player saw, sent along with the id. This form has no plus sign and keeps the
    // zero: "SSR2" or "SSR0", unlike `gradeName`.
    const from = `${quality}${qualityLvl}`;
    // A rejected request becomes null, so the failure ends in `offerToys` instead of an unhandled
    // rejection.
    const reply = await send("/pet/train/train", { id, from }, { except: ["adultList"], holdPrestige: true }).catch(
      () => null,
    );
    if (!reply) return this.offerToys();
    // The model has to take the reply before the events and `draw` below, since these read the pet
    // from it by id.
    takeShops(reply);
    takePets(reply);
    // Prestige follows after a pause, and only if the reply holds more than the player has by
    // then; a reply without it counts as 0 and changes nothing.
    clock.after(600, () => {
      if ((reply.prestige ?? 0) > LoginData.prestige) DataProxy.refreshPrestige(reply, false);
    });
    EventCenter.dispatchEvent(EventConst.PetsRefreshManager, false);
    EventCenter.dispatchEvent(EventConst.RefreshPetInfoView, getPetDataById(id));
    // Closes the dialog if this was the last grade; the lines below still run and present the
    // result.
    this.draw();
    // A reply with `showAdult` gets the full presentation, which takes the place of the sound and
    // the score title.
    if (reply.showAdult) return presentOnePet({ ...reply.showAdult, isUR: true });
    SoundManager._ins.playEffect(SoundType.card_level_up);
    services.showPetScoreUpTitle?.();
  }

  /** Of the materials, only toys can be had at once. They are sold when nothing else is missing. */
  private offerToys() {
    const { quality, upgradeQualityNeed } = this.data;
    const lacksPeers = quality === "SSR" && peersOf(this.data) < pet.Data.canTrainLimit;
    // Splits the materials that fall short into the first and the rest, so that a single shortage
    // can be told from several.
    const [lacking, ...others] = upgradeQualityNeed.filter(({ type, num }) => DataProxy.getCoinsCnt(type) < num);
    const item = DataProxy.getShopDiamondItem(shopDiamondItemConfigs.petToy);
    // Toys are offered only if they are the one thing missing and the shop has an item for them.
    // With nothing short, `lacking` is undefined and this returns as well.
    if (lacksPeers || lacking?.type !== "petToy" || others.length || !item) return;
    const { id, type, num: cnt, money: diamond } = item;
    // Rounded up to whole packs: with 50 needed, 12 in hand and 10 in a pack, 38 / 10 gives 4
    // packs.
    const buyCnt = Math.ceil((lacking.num - DataProxy.getCoinsCnt(type)) / cnt);
    openView(ViewType.DiamondConfirmView, { id, type, cnt, diamond, buyCnt });
  }
}
