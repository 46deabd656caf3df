import { Resource } from "#core/assets/Resource.ts";
import { DataProxy } from "#core/data/DataProxy.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { EntryButton, EntryGroup, MainEntry } from "#core/feature.ts";
import { Follow, HudButton } from "#core/kit/index.ts";
import { mainEntries } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { openView } from "#core/view/ways.ts";
import { Component, instantiate, Node, use } from "#engine";
import { EntryPanel } from "./EntryPanel.tsx";
import { isEntryShown } from "./shownEntries.ts";

const events = [
  EventConst.RefreshMainButtonBtns,
  EventConst.RefreshUnlockFeatureItem,
  EventConst.RefreshPrestige,
  EventConst.IslandIsOpened,
];

/** Fills its node with what the features have for one place of the main screen, as far as the player can use it now. */
export class Entries extends Component {
  place!: MainEntry["place"];
  private nodes = new Map<MainEntry, Node>();

  override onLoad() {
    for (const entry of mainEntries(this.place)) {
      const node = draw(entry);
      Object.assign(node, { name: entry.name, active: false });
      this.nodes.set(entry, this.node.add(node));
    }
    this.node.addComponent(use(Follow, { events, run: () => this.refresh() }));
    // Offers run out without telling.
    this.schedule(() => this.refresh(), 1);
  }

  private refresh() {
    for (const [entry, node] of this.nodes) node.active = isEntryShown(entry);
  }
}

function draw(entry: MainEntry): Node {
  if ("item" in entry) return <Node components={[use(LateItem, { item: entry.item })]} />;
  return "holds" in entry ? drawGroup(entry) : drawButton(entry);
}

function drawButton({ view, goto, icon, text, dot }: EntryButton) {
  const go = () => {
    EventCenter.dispatchEvent(EventConst.EndGotoAimFinger);
    if (goto !== undefined) DataProxy.gotoAimNew(goto);
    else openView(view);
  };
  return <HudButton icon={icon} text={text} dot={dot} onClick={go} />;
}

function drawGroup({ holds, icon, text, dot }: EntryGroup) {
  let panel!: EntryPanel;
  return (
    <Node size={[110, 122]}>
      <HudButton icon={icon} text={text} dot={dot} onClick={() => panel.toggle()} />
      <EntryPanel ref={(made) => (panel = made)} place={holds} x={55} y={70} />
    </Node>
  );
}

/** Its class is loaded when the player can first use it. */
class LateItem extends Component {
  item = "";

  override async onLoad() {
    const type = await Resource.loadPrefab(this.item).catch(() => null);
    if (!type) return;
    const { node } = instantiate(type);
    this.node.add(node);
    this.node.resize(node.width, node.height);
  }
}
