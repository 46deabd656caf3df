/*
 * Shows the group's own arena enlarged, then a grid of all arenas in the ladder and the explaining
 * lines below. Everything is read once from the map's state while rendering, so the dialog does
 * not follow later changes.
 */
import { colours, Dialog, Field, Line } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node } from "#engine";
import { goldWashState } from "../GuildGoldWashCtl.ts";
import { GuildGoldBadgeCell } from "./GuildGoldBadgeCell.tsx";

/** The group's arena, and the ladder of all. */
export class GuildGoldWashCourtInfoView extends BaseView {
  override render() {
    // `goldWashState` asserts that the map's data is there, so this view may open only after the
    // map has been entered.
    const { washGrade, gradeConfig } = goldWashState();
    return (
      <Dialog title="guildGoldWash106" spacing={16} onClose={() => this.close()}>
        <Node size={[220, 200]}>
          <GuildGoldBadgeCell name="OwnArena" data={washGrade} scale={1.25} y={6} />
        </Node>
        <Field>
          <Layout type="grid" width={530} spacing={8}>
            {gradeConfig.list.map((arena) => (
              <GuildGoldBadgeCell data={{ ...arena, onShadow: true }} />
            ))}
          </Layout>
        </Field>
        {gradeConfig.des.filter(Boolean).map((line) => (
          <Line string={line} color={colours.text} fontSize={28} />
        ))}
        <Line text="guildGoldWash109" fontSize={24} />
      </Dialog>
    );
  }
}
