import type { Label, Node } from "#engine";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { Dialog, Field } from "../../kit/panels/Dialog.tsx";
import { ItemRow, Tile } from "../../kit/panels/rows.tsx";
import { Name } from "../../kit/values/labels.tsx";
import type { TextKey } from "../../tables/TextKey.ts";
import type { ViewType } from "../../tables/ViewType.ts";
import { i18n } from "../../text/i18n.ts";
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
  text?: TextKey;
  icon: string;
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

/** A small dialog with links to more of a missing resource. A touch outside closes it. */
export abstract class ShortageTip extends BaseView<"TipNotEnoughGold" | "TipNotEnoughPrestige" | "TipNotEnoughWood"> {
  /** The key of its title. A second line is the advice for a way without a text. */
  protected abstract title: TextKey;
  protected abstract ways(): Way[];
  private panel!: Node;
  private banner!: Label;
  private rows!: Node;

  override render() {
    const hide = () => this.hide();
    const dialog = (
      <Dialog width={690} titleRef={(label) => (this.banner = label)} onClose={hide} onBackdrop={hide}>
        <Field width={630} spacing={12} ref={(rows) => (this.rows = rows)} />
      </Dialog>
    );
    this.panel = dialog.find("View")!;
    this.panel.resized.on(() => this.place());
    return dialog;
  }

  /** It stands where its opener wants it, beside what ran short. */
  private place() {
    if (this.data) this.panel.y = this.data.y;
  }

  override draw() {
    this.place();
    const [title, advice] = i18n.t(this.title).split("\n");
    this.banner.string = title!;
    this.rows.removeChildren();
    for (const { text, icon, goto } of this.ways()) {
      const onClick = () => this.go(goto);
      const go = <TextButton text="ui_main42" isSmall colour="orange" onClick={onClick} />;
      this.rows.add(
        <ItemRow size={[590, 124]} tile={<Tile src={icon} size={[92, 92]} />} action={go} onClick={onClick}>
          <Name string={text ? i18n.t(text) : advice} fontSize={30} />
        </ItemRow>,
      );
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
