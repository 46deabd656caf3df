/*
 * Draws a tab strip above a scrolled column and fills the column with the pieces of the chosen
 * page. The refs in render must have set the scroll view and the column before a page is opened,
 * which is why the first one is opened in start.
 */
import { Panel, panelRoom, Tabs, TextButton } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { i18n } from "#core/text/i18n.ts";
import { getOption } from "#core/utils/start.ts";
import { Component, Layout, type Node, ScrollView } from "#engine";
import { pages } from "./pages.tsx";

const names = Object.keys(pages);

/** Shows the kit's main pieces in all their states: `/?gallery`, or `/?gallery=<page>&language=tc`. */
export class Gallery extends Component {
  private scroll!: ScrollView;
  private content!: Node;

  override render() {
    const high = panelRoom() - 120;
    // An unknown page gives -1 and falls back to the first. Tabs are 150 wide in a strip of 720,
    // so subtracting 285, half of the difference, centres the chosen one: tab 4 starts at 600 and
    // the strip scrolls to 315.
    const first = Math.max(0, names.indexOf(getOption("gallery")));
    return (
      <Panel
        titleRef={(label) => (label.string = "Kit")}
        onBack={() => location.assign("/")}
        corner={<TextButton string="zh / tc" isSmall colour="blue" onClick={() => changeLanguage()} />}
      >
        <ScrollView
          ref={(strip) => strip.scrollToOffset({ x: first * 150 - 285 })}
          horizontal
          vertical={false}
          size={[720, 84]}
          margins={{ top: 10 }}
        >
          <Tabs strings={names} selected={first} width={names.length * 150} onSelect={(index) => this.open(index)} />
        </ScrollView>
        <ScrollView ref={(scroll) => (this.scroll = scroll)} size={[750, high]} margins={{ bottom: 0, centerX: 0 }}>
          <Layout
            type="column"
            align="center"
            spacing={30}
            padding={20}
            width={750}
            ref={({ node }) => (this.content = node)}
          />
        </ScrollView>
      </Panel>
    );
  }

  override start() {
    this.open(Math.max(0, names.indexOf(getOption("gallery"))));
    // Opening a page scrolls to the top, so the offset from the URL has to be applied afterwards.
    this.scheduleOnce(() => {
      this.scroll.scrollToOffset({ y: Number(getOption("scroll")) });
    }, 0.1);
  }

  private open(index: number) {
    this.content.removeChildren();
    for (const piece of pages[names[index]!]!()) this.content.add(piece);
    this.scroll.scrollToOffset({ y: 0 });
  }
}

/**
 * Waits for the other language before refreshing the renderers, which would otherwise still draw
 * the old texts.
 */
async function changeLanguage() {
  await i18n.init(Global.language === "zh" ? "tc" : "zh");
  i18n.updateSceneRenderers();
}
