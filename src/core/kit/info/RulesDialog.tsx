/*
 * Lays out rules as a scrolling column of chapters inside a dialog. A chapter given as a plain key
 * becomes one paragraph; one with a heading becomes the heading followed by its paragraphs.
 */
import { Layout, RichText } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { Dialog, Scroll } from "../panels/Dialog.tsx";
import { Name } from "../values/labels.tsx";

/** The key of a rich text, or several of them under a heading. */
type Chapter = TextKey | { heading: TextKey; texts: readonly TextKey[] };

interface Props {
  title?: TextKey;
  chapters: readonly Chapter[];
  width?: number;
  closeSound?: string;
  /**
   * Goes to the dialog untouched, together with the closing sound.
   */
  onClose: () => void;
}

/** The rules of a game, in chapters that scroll. */
export function RulesDialog({ title = "park5", chapters, width = 640, ...closing }: Props) {
  // The default width of 640 leaves 520 for the text and 580 for the scroll area, so a wider
  // dialog widens both by the same amount.
  const textWidth = width - 120;
  const look = { color: colours.text, fontSize: 26, lineHeight: 38, maxWidth: textWidth };
  const paragraph = (text: TextKey) => <RichText text={text} isOnLight align="left" {...look} />;
  return (
    <Dialog title={title} width={width} {...closing}>
      <Scroll width={width - 60} most={800} spacing={28}>
        {chapters.map((chapter) => (
          <Layout type="column" align="start" spacing={8} width={textWidth}>
            {typeof chapter === "string"
              ? paragraph(chapter)
              : [<Name text={chapter.heading} />, ...chapter.texts.map(paragraph)]}
          </Layout>
        ))}
      </Scroll>
    </Dialog>
  );
}
