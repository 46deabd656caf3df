import { fill, Layout, Node, Sprite } from "#engine";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { Ground } from "../../kit/panels/Ground.tsx";
import { ItemRow, Tile } from "../../kit/panels/rows.tsx";
import { Name } from "../../kit/values/labels.tsx";
import type { TextKey } from "../../tables/TextKey.ts";
import type { ViewType } from "../../tables/ViewType.ts";
import { BaseView } from "../../view/BaseView.ts";
import { UIView } from "../../view/UIView.tsx";
import { DataProxy } from "../DataProxy.ts";

export interface ShortageTipData {
  /** The panel's y, from the middle of the screen. */
  y: number;
  /** Called when the player has chosen a way. */
  callback?: () => void;
  /** A view to hide then. */
  view?: ViewType;
}

export interface Way {
  /** A text key; a single way needs none. */
  text?: TextKey;
  /** Its picture, with a text. */
  icon?: string;
  /** A navigation code. */
  goto: string;
}

declare module "#core/feature.ts" {
  interface Views {
    TipNotEnoughGold: ShortageTipData;
    TipNotEnoughPrestige: ShortageTipData;
    TipNotEnoughWood: ShortageTipData;
  }
}

/** A small panel with links to more of a missing resource. A touch outside closes it. */
export abstract class ShortageTip extends BaseView<"TipNotEnoughGold" | "TipNotEnoughPrestige" | "TipNotEnoughWood"> {
  /** The key of its headline. */
  protected abstract title: TextKey;
  /** The picture of what is missing. */
  protected abstract icon: string;
  protected abstract ways(): Way[];
  private panel!: Node;
  private rows!: Node;

  override render() {
    return (
      <Node margins={fill}>
        <Ground name="Around" src="image/kit/item_mask" touch={{ end: () => this.hide() }} />
        <Node name="effectNode">
          <Layout
            ref={(panel) => (this.panel = panel.node)}
            type="column"
            align="center"
            spacing={20}
            padding={28}
            width={560}
            touch={{}}
          >
            <Ground src="image/kit/info" />
            <Layout type="row" align="center" spacing={16} height={90}>
              <Sprite src={this.icon} fit={[84, 84]} />
              <Name text={this.title} />
            </Layout>
            <Layout ref={(rows) => (this.rows = rows.node)} type="column" align="center" spacing={12} width={500} />
          </Layout>
        </Node>
      </Node>
    );
  }

  override draw() {
    this.panel.y = this.data.y;
    this.rows.removeChildren();
    for (const { text, icon, goto } of this.ways()) {
      const go = <TextButton text="ui_main42" isSmall={Boolean(text)} colour="orange" onClick={() => this.go(goto)} />;
      const row = text && (
        <ItemRow size={[500, 116]} tile={<Tile src={icon} size={[84, 84]} />} action={go}>
          <Name text={text} fontSize={30} />
        </ItemRow>
      );
      this.rows.add(row || go);
    }
  }

  /** A locked way shows its own toast, and the tip stays open. */
  private go(code: string) {
    const { view, callback } = this.data;
    DataProxy.gotoAimNew(code, {
      done: () => {
        this.hide();
        if (view) UIView._ins.hideView(view);
        callback?.();
      },
    });
  }
}
