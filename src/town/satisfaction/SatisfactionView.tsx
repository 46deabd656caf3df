/*
 * Shows the share of content visitors as a bar with a face, a row of special visitors, and a line
 * on the one now expected. draw reads islandData anew on each run, so the view holds no copy of
 * the numbers. onOpen asks for a fresh state, and its reply comes back as RefreshSatisfaction,
 * which runs draw again. The choice of a list item also arrives as an event and fills the tip
 * under the list. The state line is rewritten four times a second besides, so that its time keeps
 * running between draws.
 */
import { Bar, colours, Dialog, Field, Ground, IconButton, Line, Name, SectionTitle } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { clamp, type Label, Layout, Node, RichText, Sprite, stopTweens, tween, use } from "#engine";
import { islandData, specialVisitorDue } from "../model/IslandProxy.ts";
import { GuestStatus } from "../rules/statuses.ts";
import { satisfactionPercent } from "./ratio.ts";
import { type RoleChoice, roleSize, SatisfactionRoleItem } from "./SatisfactionRoleItem.tsx";
import { rereadSpecialVisitor } from "./specialVisitor.ts";

const [barWidth, faceWidth] = [520, 72];

const stateTexts: Record<number, TextKey> = {
  [GuestStatus.none]: "ui_satisfy14",
  [GuestStatus.announced]: "ui_satisfy11",
  [GuestStatus.onTheWay]: "ui_satisfy15",
  [GuestStatus.arrived]: "ui_satisfy16",
};

/** How content the island's visitors are, and which special visitors that attracts. */
export class SatisfactionView extends BaseView {
  /**
   * Both methods live on the prototype and so exist when this field is set; initDesc is a field
   * set later and would still be undefined here.
   */
  override readonly handlers = {
    [EventConst.RefreshSatisfaction]: this.draw,
    [EventConst.SatisfactionRoleItemClick]: this.roleBtnClick,
  };
  private title!: Label;
  private percent!: Label;
  private bar!: Bar;
  private face!: Sprite;
  private state!: RichText;
  private list!: BaseList<Parameters<typeof SatisfactionRoleItem>[0]>;
  private tip!: Node;
  private arrow!: Sprite;
  private about!: Label;
  private effect!: RichText;
  private help = (
    <Layout name="Help" type="column" padding={26} y={112} active={false}>
      <Ground src="image/kit/info" />
      <Line text="ui_satisfy18" maxWidth={500} color={colours.text} />
    </Layout>
  );

  override render() {
    const rich = { fontSize: 28, color: colours.text, isOnLight: true };
    return (
      <Dialog
        width={680}
        titleRef={(title) => (this.title = title)}
        spacing={14}
        closeSound="normal_btn"
        onClose={() => this.close()}
      >
        <Node size={[barWidth, 130]} components={[use(MenuCover, {})]}>
          <Layout type="row" align="center" spacing={16} height={56} y={36}>
            <Name text="ui_satisfy10" />
            <Name name="Percent" ref={(label) => (this.percent = label)} fontSize={44} color={colours.orangeEdge} />
            <IconButton kind="info" name="BtnHelp" onClick={() => this.helpBtnClick()} />
          </Layout>
          <Bar ref={(bar) => (this.bar = bar)} size={[barWidth, 40]} y={-36} max={100} format={() => ""} />
          <Sprite name="Face" ref={(face) => (this.face = face)} y={-36} size={[faceWidth, faceWidth]} />
        </Node>
        <SectionTitle text="ui_satisfy2" />
        <Field width={620} spacing={22}>
          <BaseList
            ref={(list) => (this.list = list as typeof this.list)}
            item={listRow(roleSize, SatisfactionRoleItem)}
            layoutType="horizontal"
            spacing={12}
            size={[564, 224]}
          />
          <Node ref={(tip) => (this.tip = tip)} size={[580, 130]}>
            <Ground src="image/kit/info" />
            <Sprite ref={(arrow) => (this.arrow = arrow)} src="image/kit/info_tail" x={-216} y={76} scaleY={-1} />
            <Line name="About" ref={(label) => (this.about = label)} y={26} />
            <RichText ref={(text) => (this.effect = text)} y={-18} {...rich} />
          </Node>
        </Field>
        <RichText name="State" ref={(text) => (this.state = text)} {...rich} font="Title" fontSize={32} />
      </Dialog>
    );
  }

  override onOpen() {
    const [first] = islandData.specialVisitor.list;
    this.node.add(this.help);
    // An empty list leaves nothing to explain, so the tip is hidden. Otherwise the first entry is
    // chosen; list entries carry no pos, so the arrow keeps its starting x of -216.
    this.tip.active = Boolean(first);
    if (first) this.roleBtnClick(first);
    this.schedule(this.initDesc, 0.25);
    // Upgrades have changed it since the island was read.
    rereadSpecialVisitor();
  }

  override draw() {
    const { specialVisitor, islandIdx } = islandData;
    this.title.text = `island${islandIdx}_default1` as TextKey;
    this.list.refreshItems(specialVisitor.list);
    // null means no visitors yet: bar and face then stand at 0, but the text says so in words
    // instead of showing 0%.
    const known = satisfactionPercent();
    const percent = known ?? 0;
    // Keeps the face from hanging far over the bar's ends: reach is 260 - 28.8 = 231.2. At 30% the
    // face is at 520 * -0.2 = -104; at 0% it would be at -260 and is held at -231.2.
    const reach = barWidth / 2 - 0.4 * faceWidth;
    this.bar.value = percent;
    this.face.node.x = clamp(barWidth * (percent / 100 - 0.5), -reach, reach);
    // The unrounded share decides: below 30 gives icon 1, from 30 icon 2, from 50 icon 3. A share
    // of 49.9 therefore reads 49% and still has icon 2.
    this.face.src = `image/satisfaction/sat_icon${percent < 30 ? 1 : percent < 50 ? 2 : 3}`;
    this.percent.string = known === null ? i18n.t("ui_satisfy17") : i18n.t("ui_main61", { 1: `${Math.floor(known)}%` });
    this.initDesc();
  }

  /**
   * An arrow function, because schedule gets it without its object. A status that stateTexts lacks
   * leaves the last text standing.
   */
  private initDesc = () => {
    const text = stateTexts[islandData.specialVisitor.status];
    if (text) this.state.string = i18n.t(text, { 1: formatTime(specialVisitorDue.left * 1000) });
  };

  private roleBtnClick({ des, pos, bet, addHappy }: RoleChoice) {
    // des holds two text keys parted by a slash, the description and then the effect; a missing
    // part becomes an empty text.
    const [about = "", effect = ""] = des.split("/") as TextKey[];
    if (pos) this.arrow.node.x = this.tip.toLocal(pos).x;
    this.about.text = about;
    this.effect.values = { 1: bet, 2: addHappy };
    this.effect.text = effect;
  }

  private helpBtnClick() {
    // A second tap must end the running tween first, or its delayed set would hide the help before
    // the new three seconds are over.
    stopTweens(this.help);
    Object.assign(this.help, { active: true, scale: 0 });
    tween(this.help).to(0.3, { scale: 1 }, "backOut").delay(3).set({ active: false }).start();
  }
}
