/*
 * Builds one row of the offline news: the other player's head, name and time, the message with its
 * values filled in, and a picture for the kind of event.
 */
import { ComHead, colours, Fit, ItemRow, Line, Name } from "#core/kit/index.ts";
import { showNowTime } from "#core/utils/times.ts";
import { Layout, RichText, Sprite, use } from "#engine";
import { newsValues } from "#hud/news/newsValues.ts";
import type { NewsEntry } from "#hud/news/wire.ts";

/** By `beAttackType`; all other kinds count as attacks. */
const tags: Record<number, string> = { 2: "steal", 3: "ad" };

/**
 * Shared with the list in `EventsPage`, so that the space reserved for a row matches the row
 * drawn.
 */
export const offlineRowSize: [number, number] = [540, 150];

/** Something that another player did to the town during the absence. */
export function OfflineItem(entry: NewsEntry) {
  const { name, at, content, params, beAttackType } = entry;
  // Kind 2 gives the picture ending in `steal`; a kind without an entry, such as 7, falls back to
  // `attack`.
  const tag = <Sprite src={`image/comIcon/offlie_icon_${tags[beAttackType] ?? "attack"}`} size={[52, 52]} />;
  return (
    <ItemRow size={offlineRowSize} tile={<ComHead data={entry} />} action={tag}>
      <Layout type="row" align="center" spacing={12} height={32} components={[use(Fit, { width: 290 })]}>
        <Name string={name} fontSize={26} />
        <Line string={showNowTime(at)} fontSize={22} />
      </Layout>
      <RichText
        name="Words"
        text={content}
        values={newsValues(params)}
        align="left"
        fontSize={24}
        lineHeight={30}
        color={colours.text}
        isOnLight
      />
    </ItemRow>
  );
}
