/*
 * Manages the team of little pets: slots at the top, the total bonus, and a grid of all configured
 * pets. The shared state is pet.littlePetData, from which slots and cells take what they show.
 * Taps on cells arrive as events and go to the server; its reply updates the model first, and then
 * the view redraws. Upgrading all pets follows the same path and ends in the celebration view.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Caption, colours, Ground, IconButton, Name, Panel, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Label, Layout, Node, Sprite } from "#engine";
import { pet, refreshLittlePetData } from "../model/PetsProxy.ts";
import type { LittlePetData } from "../wire.ts";
import { LittlePetCell } from "./LittlePetCell.tsx";
import { LittlePetPath, percentOf, takeLittlePetDot } from "./LittlePetCtl.ts";
import { LittleUpPetCell } from "./LittleUpPetCell.tsx";
import { type LittlePetConfig, type LittlePetUpgradeResult, littleTeamSize } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    LittlePetView: LittlePetData;
  }
  interface Events {
    /** Puts this little pet into the team, or takes it out. */
    RefreshLittlePetTeam: number;
  }
}

/**
 * The sections below the stage are placed relative to this height, so changing it moves them
 * along.
 */
const stageHeight = 380;

const showWays = () => openView(ViewType.ComGotoView, LoginData.resourcePops.littlePet);

function showHelp() {
  openView(ViewType.LittlePetHelpView);
  endFinger();
}

/** The team of little pets above all that there are. */
export class LittlePetView extends BaseView<"LittlePetView"> {
  /**
   * Filled by refs during render, from left to right; the index is the place in the team.
   */
  private readonly slots: LittleUpPetCell[] = [];
  private list!: BaseList<LittlePetConfig>;
  private total!: Label;

  override readonly handlers = {
    [EventConst.RefreshLittlePetTeam]: this.refreshTeam,
    // The wrapper keeps anything the event carries from ending up as `isChanged`.
    [EventConst.RefreshLittleAllPetCell]: () => this.refreshUI(),
  };

  override render() {
    return (
      <Panel
        titleRef={(label) => (label.string = i18n.t("ui_main71") + i18n.t("littlePet01"))}
        onBack={() => this.close()}
        corner={<IconButton kind="info" name="BtnHelp" size={[64, 64]} y={4} onClick={showHelp} />}
      >
        <Node size={[750, stageHeight]} margins={{ centerX: 0, top: 0 }}>
          <Sprite src={`${LittlePetPath}glade`} y={10} />
          <Caption text="littlePet02" y={152} fontSize={36} outlineColor={colours.greenEdge} />
          <Layout type="row" align="center" spacing={16} y={-28}>
            {Array.from({ length: littleTeamSize }, () => (
              <LittleUpPetCell ref={(slot) => this.slots.push(slot)} />
            ))}
          </Layout>
        </Node>
        <Node size={[750, 64]} margins={{ centerX: 0, top: stageHeight + 4 }}>
          <Name text="littlePet03" x={-345} anchor={[0, 0.5]} />
          <Layout type="row" align="center" spacing={10} x={345} anchor={[1, 0.5]}>
            <Name text="littlePet05" fontSize={28} />
            <Name ref={(label) => (this.total = label)} name="TotalBonus" color={colours.stamp} />
          </Layout>
        </Node>
        <Node margins={{ left: 15, right: 15, top: stageHeight + 70, bottom: 146 }}>
          <Ground src="image/kit/dialog_field" />
          <BaseList
            ref={(list: BaseList<LittlePetConfig>) => (this.list = list)}
            item={LittlePetCell}
            layoutType="grid"
            spacingX={10}
            spacingY={8}
            margins={{ left: 17, right: 17, top: 12, bottom: 12 }}
          />
        </Node>
        <Node size={[750, 146]} margins={{ centerX: 0, bottom: 0 }}>
          <TextButton name="eGetBtn" text="littlePet06" colour="orange" x={-160} onClick={showWays} />
          <TextButton name="eUpBtn" text="littlePet07" x={160} onClick={() => this.onClickAllUpLittlePet()} />
        </Node>
      </Panel>
    );
  }

  override draw() {
    // The model has to be set before the redraw, because refreshUI and the cells read from it and
    // not from the view data.
    pet.littlePetData = this.data;
    this.refreshUI();
  }

  /**
   * `isChanged` is passed on to the slots, and is true just after the server has accepted a change
   * to the team.
   */
  private refreshUI(isChanged = false) {
    const { hasAddScorePer, onBattleList } = pet.littlePetData;
    this.total.string = `+${percentOf(hasAddScorePer)}%`;
    // Goes through all slots and not just the team, so a slot beyond its end receives undefined.
    // With a team of two, the third slot gets no pet.
    for (const [index, slot] of this.slots.entries()) slot.init(onBattleList[index], isChanged);
    // The configs themselves stay the same; handing them over again makes the cells show the new
    // state.
    this.list.replaceAll(LoginData.littlePetConfigList);
  }

  /** The team is read from the model at each tap, so a refused change leaves no trace. */
  private refreshTeam(id: number) {
    const team = pet.littlePetData.onBattleList;
    // 1 adds and 0 removes. With the team [3, 8], tapping 8 sends 0 and tapping 5 sends 1.
    const up = team.includes(id) ? 0 : 1;
    // A full team blocks additions alone; a member can still be taken out.
    if (up && team.length >= littleTeamSize) return TipDefeat.show(i18n.t("littlePet32"));
    const onReply = (reply: LittlePetData) => {
      // The model takes the reply even when the view has closed before it came, since other views
      // share that state.
      refreshLittlePetData(reply);
      if (this.isValid) this.refreshUI(true);
    };
    submit(ServerMsg.little_pet_set_on_team, { up, id }, { onReply });
  }

  private onClickAllUpLittlePet() {
    endFinger();
    submit(ServerMsg.little_pet_upgrade_all, {}, { onReply: (reply) => this.takeUpgrades(reply) });
  }

  private takeUpgrades(reply: LittlePetUpgradeResult) {
    // Comes before the early return, so the dot is updated even when nothing was upgraded.
    takeLittlePetDot(reply);
    // A missing list and an empty one both mean that no pet could rise. The player gets a tip, and
    // 0.2 seconds later the ways to get more.
    if (!reply.upgradeList?.length) {
      TipDefeat.show(i18n.t("littlePet33"));
      return this.scheduleOnce(showWays, 0.2);
    }
    EventCenter.dispatchEvent(EventConst.RefreshPetMark);
    // The model is brought up to date before the grid redraws and the celebration opens, so levels
    // and pieces behind it are already the new ones.
    refreshLittlePetData(reply);
    if (this.isValid) this.refreshUI();
    openView(ViewType.LittlePetUpView, reply);
  }
}
