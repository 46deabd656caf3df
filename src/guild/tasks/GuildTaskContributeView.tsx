/*
 * Lists what the members have done with their task of the day, in a dialog with a count above the
 * list. The entries arrive as the view's data, and each row looks up its member by `uid` for the
 * head, name and post. `draw` writes through the refs that `render` sets, so it depends on
 * `render` having run.
 */
import { ComHead, Dialog, ItemRow, type LabelProps, Name } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Sprite } from "#engine";
import { GuildProxy, guild } from "../guild.ts";
import { PlayerName } from "../members/PlayerName.tsx";
import { PostBadge } from "../members/PostBadge.tsx";
import { type TaskContributionEntry, TaskStatus } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildTaskContributeView: { list: TaskContributionEntry[] };
  }
}

const notTaken: LabelProps = { text: "guild177", color: 0xff8a41 };
/**
 * Has no entry for `TaskStatus.notTaken`: a status that is not found here falls back to the
 * `notTaken` look in the row.
 */
const statusLooks = new Map<TaskStatus, LabelProps>([
  [TaskStatus.running, { text: "guild179", color: 0x00bfa6 }],
  [TaskStatus.done, { text: "guild178", color: 0x3acf00 }],
]);

const GuildTaskContributeItem = listRow([590, 140], ({ uid, status, exp }: TaskContributionEntry) => {
  const member = GuildProxy.getMemberByUid(uid);
  const action = (
    <Layout type="column" align="center" spacing={4} width={130}>
      <Name name="Status" {...(statusLooks.get(status) ?? notTaken)} fontSize={30} />
      {status === TaskStatus.done && (
        <Layout type="row" align="center" spacing={4} height={40}>
          <Sprite src="image/guild/task_star" fit={[40, 40]} />
          <Name string={`+${exp}`} fontSize={30} />
        </Layout>
      )}
    </Layout>
  );
  return (
    <ItemRow size={[590, 140]} tile={<ComHead data={member} y={2} />} action={action}>
      <PlayerName player={member} />
      <PostBadge position={member.position} />
    </ItemRow>
  );
});

/** Who has taken or finished a task today. */
export class GuildTaskContributeView extends BaseView<"GuildTaskContributeView"> {
  private count!: Label;
  private list!: BaseList<TaskContributionEntry>;

  override render() {
    return (
      <Dialog title="guild43" width={680} spacing={16} onClose={() => this.close()}>
        <Layout type="row" align="center" height={40}>
          <Name text="guild176" fontSize={30} />
          <Name name="Count" ref={(label) => (this.count = label)} fontSize={30} />
        </Layout>
        <ListField item={GuildTaskContributeItem} size={[590, 780]} ref={(list) => (this.list = list)} />
      </Dialog>
    );
  }

  override draw() {
    const { list } = this.data;
    // Both running and done are above 0, so both count. The total comes from the guild's member
    // list, not from the entries: 3 running and 2 done in a guild of 20 give "5/20".
    this.count.string = `${list.filter(({ status }) => status > 0).length}/${guild.guildData.members.length}`;
    this.list.replaceAll(list);
  }
}
