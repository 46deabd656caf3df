/*
 * Shows the damage ranking in a dialog with two tabs, filled from the `list` and `weekList` of one
 * reply. Both pages are made along with the view and sit under the node that carries `TabPages`,
 * which the ref joins to the tab bar. Both lists are therefore at hand before the player changes
 * tabs.
 */
import { Dialog, Ground, Line, Tabs } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { instantiate, Layout, Node, Sprite, use } from "#engine";
import { bossPicture } from "../items.ts";
import type { OctopusRankReply } from "../wire.ts";
import { GuildOctopusRankList } from "./GuildOctopusRankList.tsx";

declare module "#core/feature.ts" {
  interface Views {
    GuildOctopusRankView: OctopusRankReply;
  }
}

/** The members by their damage to the boss, today and this week. */
export class GuildOctopusRankView extends BaseView<"GuildOctopusRankView"> {
  private pages = use(TabPages, { pause: 0.3 });
  /**
   * `render` must list the page nodes in the order of the tab names: today at index 0, the week at
   * 1.
   */
  private today = instantiate(GuildOctopusRankList);
  private week = instantiate(GuildOctopusRankList);

  override render() {
    return (
      <Dialog title="guildMatch9" width={690} spacing={18} onClose={() => this.close()}>
        <Tabs
          name="ToggleNode"
          names={["guildOctopus27", "guildOctopus28"]}
          width={630}
          ref={(group) => (this.pages.tabs = group)}
        />
        <Node size={[630, 680]}>
          <Ground src="image/kit/dialog_field" />
          <Node name="TabsNode" components={[this.pages]}>
            {[this.today.node, this.week.node]}
          </Node>
        </Node>
        <Layout type="row" align="center" spacing={16} height={76}>
          <Sprite src={bossPicture("main/rank")} />
          <Layout type="column" align="start" spacing={2} width={290}>
            <Line text="guild262" />
            <Line text="guild263" color={0xe2601a} />
          </Layout>
        </Layout>
      </Dialog>
    );
  }

  override onOpen() {
    // The data goes in before the first page is selected, so that its entrance has entries to
    // show.
    this.draw();
    this.pages.select(0);
  }

  override draw() {
    // A page skips an array it already holds, so drawing again with the same data does not restart
    // its rows.
    this.today.setData(this.data.list);
    this.week.setData(this.data.weekList);
  }
}
