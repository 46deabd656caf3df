/*
 * Celebrates an upgrade with a headline, the gained score and a grid of cells showing old and new
 * levels. onOpen computes the layout from the number of pets and schedules the cells; shortly
 * afterwards appear reveals their container and starts the entrance. The hidden parts matter to
 * the timing, because their tweens wait until they are shown.
 */
import { Caption, Celebration, Headline } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, Sprite, tween } from "#engine";
import { littlePetItem } from "./LittlePetCtl.ts";
import type { LittlePetUpgradeResult } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    LittlePetUpView: LittlePetUpgradeResult;
  }
}

const frame = 1 / 60;
/**
 * Columns in a line, and the distance between cell centres.
 */
const grid = { columns: 5, width: 138, height: 160 };

function LittlePetUpCell({ id, lvl: [old, now], x, y }: { id: number; lvl: number[]; x: number; y: number }) {
  const { icon, quality } = littlePetItem(id);
  const flash = <Sprite src="image/kit/white_40" size={[104, 104]} opacity={0} />;
  const tile = (
    <Sprite src={`image/common/com_quality_bg${quality}`} size={[116, 116]} y={20}>
      <Sprite src={icon} fit={[96, 96]} y={4} />
      {flash}
    </Sprite>
  );
  const levels = (
    <Node y={-58}>
      <Caption name="Old" string={`${old}`} x={-38} fontSize={28} />
      <Sprite src="image/pets/details/arrow" scale={0.55} />
      <Caption name="New" string={`${now}`} x={38} fontSize={28} color={0xb7fd58} />
    </Node>
  );
  const light = <Sprite src="image/common/com_light" size={[80, 80]} x={-38} y={-58} />;
  // These run side by side: the tile bounces and the levels swell while the light sweeps from the
  // old level to the new one in five frames. The flash follows after seven.
  tween(tile).to(0.05, { scale: 1.1 }).delay(frame).to(0.05, { scale: 1 }).start();
  tween(levels)
    .to(4 * frame, { scale: 1.3 })
    .to(2 * frame, { scale: 1 })
    .start();
  tween(light)
    .to(5 * frame, { x: 38 })
    .set({ active: false })
    .start();
  tween(flash)
    .delay(7 * frame)
    .to(4 * frame, { opacity: 255 })
    .to(0.05, { opacity: 0 })
    .start();
  return (
    <Node name="LittlePetUpCell" x={x} y={y}>
      {tile}
      {levels}
      {light}
    </Node>
  );
}

/** Celebrates the levels that little pets have gained. */
export class LittlePetUpView extends BaseView<"LittlePetUpView"> {
  private title!: Node;
  private scoreLine!: Node;
  private score!: Label;
  private cells!: Node;

  override render() {
    this.title = <Headline text="littlePet13" />;
    this.cells = <Node active={false} scale={0.6} y={-100} />;
    // Hidden until the title has faded in.
    this.scoreLine = (
      <Layout type="row" align="center" spacing={12} scale={1.3} active={false}>
        <Caption text="littlePet24" fontSize={34} />
        <Caption ref={(label) => (this.score = label)} name="AddScore" fontSize={42} color={0xffe680} />
      </Layout>
    );
    return (
      <Celebration onTap={() => this.onClickBtnClose()}>
        {this.title}
        {this.scoreLine}
        {this.cells}
        <Caption text="guildGoldWash120" fontSize={26} margins={{ centerX: 0, bottom: 36 }} />
      </Celebration>
    );
  }

  override onOpen() {
    // A result without a list counts as empty, so no cells are added.
    const { upgradeList = [], addScore } = this.data;
    SoundManager._ins.playEffect(SoundType.card_level_up);
    this.score.string = formatNum(addScore);
    // With 7 pets there are 2 lines, so `top` is 320 / 2 - 60 = 100, the title sits at 260 and the
    // score at 140. More lines push all three upwards.
    const lines = Math.ceil(upgradeList.length / grid.columns);
    const top = (lines * grid.height) / 2 - 60;
    this.title.y = top + 160;
    this.scoreLine.y = top + 40;
    for (const [index, entry] of upgradeList.entries()) {
      const line = Math.floor(index / grid.columns);
      // A short last line is centred by its own length. Of 7 pets, the last two form a line of 2
      // at x -69 and 69, and y 100 - 1.5 * 160 = -140.
      const inLine = Math.min(grid.columns, upgradeList.length - line * grid.columns);
      const x = ((index % grid.columns) - (inLine - 1) / 2) * grid.width;
      const y = top - (line + 0.5) * grid.height;
      // Cells join one after another, 0.05 seconds apart. The first is due before the container is
      // visible, and its animation waits for that.
      this.scheduleOnce(() => this.cells.add(<LittlePetUpCell {...entry} x={x} y={y} />), 0.05 * index);
    }
    this.title.opacity = 0;
    this.scheduleOnce(() => this.appear(), 0.05);
  }

  private appear() {
    const { cells, title, scoreLine } = this;
    // Must be switched on for the tweens of the container and its cells to run.
    cells.active = true;
    // Rises from -100 to 0 while growing to full size, then settles at -20.
    tween(cells)
      .to(5 * frame, { y: 0, scale: 1 })
      .by(4 * frame, { y: -20 })
      .start();
    // Making the score line active at the end of the fade also releases its waiting tween below.
    tween(title)
      .to(4 * frame, { opacity: 255 })
      .call(() => (scoreLine.active = true))
      .start();
    // A tween waits while its node is hidden.
    tween(scoreLine).to(frame, { scale: 1.15 }).to(frame, { scale: 1.2 }).to(0.05, { scale: 1 }).start();
  }

  private onClickBtnClose() {
    SoundManager._ins.playEffect(SoundType.normal_close_btn);
    this.close();
  }
}
