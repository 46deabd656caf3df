/*
 * Lays out a list of rich texts as one scrolling column inside a dialog; the caller supplies the
 * title, the text keys and the close handler.
 */
import { colours, Dialog, Scroll } from "#core/kit/index.ts";
import { Layout, RichText } from "#engine";

/**
 * Shared by the column and each text's maxWidth, so that lines wrap at the column's edge.
 */
const width = 520;

interface Props {
  title: string;
  /** The keys of rich texts. */
  chapters: string[];
  onClose: () => void;
}

/** The rules of a game, in chapters that scroll. */
export const RulesDialog = ({ title, chapters, onClose }: Props) => (
  <Dialog title={title} onClose={onClose}>
    <Scroll most={800}>
      <Layout type="column" align="start" spacing={28} width={width}>
        {chapters.map((text) => (
          <RichText
            text={text}
            isOnLight
            color={colours.text}
            align="left"
            fontSize={26}
            lineHeight={38}
            maxWidth={width}
          />
        ))}
      </Layout>
    </Scroll>
  </Dialog>
);
