/*
 * Offers two ways to free the next shop, paying wood or sending pets into a fight. The drawing and
 * both actions read the shop anew from the head of islandData.nextBuilds, so they follow the
 * latest island data. A payment leads to the success view from its own reply, whereas a won fight
 * only closes this sheet. If draw finds that the shop is already being built, it goes to the
 * success view as well.
 */
import { checkTeamSize } from "#battle/lineup/checkTeamSize.ts";
import { submit } from "#core/flows/claim.ts";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { awaitsPrestige } from "#core/flows/navigation/ways.ts";
import { Field, ItemRow, Name, PriceButton, TextButton, Tile } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import type { Label, Node } from "#engine";
import { islandData, refreshIslandData } from "../../model/IslandProxy.ts";
import { nodeOf } from "../nodeOf.ts";
import type { BuildTarget } from "../openBuilds.ts";
import { SheetView } from "../SheetView.tsx";
import { fightForShop } from "./fightForShop.ts";

declare module "#core/feature.ts" {
  interface Views {
    BuildLockView: BuildTarget | undefined;
  }
}

/** The next shop is held by somebody else's pets. The player frees it with wood or by a fight. */
export class BuildLockView extends SheetView<"BuildLockView"> {
  private title!: Label;
  private price!: PriceButton;
  private petRow!: Node;

  override render() {
    const pay = (price: number) => this.payWood(price);
    const price = <PriceButton name="BtnWood" ref={(button) => (this.price = button)} onClick={pay} />;
    const sendPets = () => this.sendPets();
    const fight = <TextButton name="BtnPet" text="ui_shop51" isSmall colour="orange" onClick={sendPets} />;
    // Kept in a field because draw shows or hides the row. A tap on the row does the same as its
    // button, while the wood row gets no handler and is paid only through its price button.
    this.petRow = way("ui_pets431", "image/main/pets", fight, sendPets);
    return this.sheet({
      titleRef: (title) => (this.title = title),
      onClose: () => this.close(),
      children: [
        <Name text="ui_pets437" fontSize={34} align="center" />,
        <Field width={710} spacing={8}>
          {way("ui_pets430", "image/comIcon/comIcon_wood", price)}
          {this.petRow}
        </Field>,
      ],
    });
  }

  override draw() {
    const [shop] = islandData.nextBuilds;
    // An empty list means there is no shop left to free, so the sheet closes.
    if (!shop) return this.close();
    // Without a reply to the fight or the payment, only a re-read tells that the shop is free.
    if (shop.isBuilding) return this.celebrate(shop.id);
    this.title.string = i18n.t("ui_ship5") + i18n.t(shop.name);
    this.price.data = { type: "wood", val: shop.needWood };
    // Without an enemy team, or with an empty one, there is nobody to fight, and wood remains the
    // only way.
    this.petRow.active = Boolean(shop.enemyTeam?.list.length);
    // The place that the caller asked for comes first; a sheet opened without data looks at the
    // next shop.
    this.lookAt(nodeOf(this.data?.id ?? shop.id));
  }

  private payWood(price: number) {
    const [shop] = islandData.nextBuilds;
    if (!shop) return;
    // With 80 wood and a price of 100, the player gets a toast and the view for more wood, and no
    // request is sent. Exactly 100 is enough.
    if (LoginData.wood < price) {
      TipDefeat.show(i18n.t("ui_build58"));
      return showGetResourceView(GetResourceViewType.Wood);
    }
    submit(
      ServerMsg.island_choose_build_by_wood,
      { islandId: islandData.islandIdx, buildId: shop.id, price },
      {
        onReply: (reply) => {
          refreshIslandData(reply);
          // Uses the shop that was paid for, since the refreshed list may begin with another one.
          this.celebrate(shop.id);
        },
      },
    );
  }

  private celebrate(buildId: number) {
    openView(ViewType.BuildLockSuccessView, { buildId });
    this.close();
  }

  private async sendPets() {
    const [shop] = islandData.nextBuilds;
    if (!shop) return;
    if (awaitsPrestige(FeatureType.Pet, "ui_main71")) return;
    // The fight starts only if the team check passes. After a falsy result the sheet stays open,
    // so the player can try again or pay wood.
    if (checkTeamSize() && (await this.until(fightForShop(shop.id)))) this.close();
  }
}

/**
 * One row of the sheet: icon, name and the control that carries out this way of freeing the shop.
 */
const way = (name: TextKey, icon: string, action: Node, onClick?: () => void) => (
  <ItemRow size={[670, 130]} tile={<Tile src={icon} size={[100, 100]} />} action={action} onClick={onClick}>
    <Name text={name} fontSize={32} />
  </ItemRow>
);
