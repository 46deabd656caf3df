import sharp, { type OverlayOptions } from "sharp";

/** Each view is shot twice: short in one language, tall in the other. */
export const screens = [
  { language: "zh", width: 750, height: 1334 },
  { language: "tc", width: 750, height: 1624 },
] as const;

export interface Shot {
  title: string;
  /** One for each screen. */
  pictures: Buffer[];
}

/** Two lines of two views keep the smallest letters readable. */
export const viewsPerSheet = 4;
const viewsPerLine = 2;
const gap = 8;
const captionHeight = 28;

function caption(text: string, width: number) {
  const escaped = text.replace(/[<&]/g, (sign) => `&#${sign.charCodeAt(0)};`);
  const line = `<text y="21" font-family="sans-serif" font-size="20" fill="#fff">${escaped}</text>`;
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${captionHeight}">${line}</svg>`,
  );
}

/** Writes a few shots into one picture; a single one keeps its full size. */
export async function writeSheet(file: string, shots: Shot[]) {
  const scale = shots.length === 1 ? 1 : 0.58;
  const width = Math.round(screens[0].width * scale);
  const cell = {
    width: screens.length * (width + gap),
    height: Math.ceil(screens[1].height * scale) + captionHeight + gap,
  };
  const layers: OverlayOptions[] = [];
  for (const [index, { title, pictures }] of shots.entries()) {
    const left = gap + (index % viewsPerLine) * cell.width;
    const top = Math.floor(index / viewsPerLine) * cell.height;
    layers.push({ input: caption(title, cell.width - gap), left, top });
    for (const [column, picture] of pictures.entries()) {
      const input = await sharp(picture).resize(width).png({ compressionLevel: 0 }).toBuffer();
      layers.push({ input, left: left + column * (width + gap), top: top + captionHeight });
    }
  }
  const size = {
    width: gap + Math.min(shots.length, viewsPerLine) * cell.width,
    height: Math.ceil(shots.length / viewsPerLine) * cell.height,
  };
  await sharp({ create: { ...size, channels: 3, background: "#222" } })
    .composite(layers)
    .removeAlpha()
    .png({ compressionLevel: 3 })
    .toFile(file);
}
