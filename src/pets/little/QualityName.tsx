import { Name } from "#core/kit/index.ts";
import { darkened, type NodeProps } from "#engine";
import { LittlePetQuality, LittlePetQualityColor } from "../model/PetsProxy.ts";

/** The name of a little pet's quality, in its colour. */
export function QualityName({ quality, ...place }: NodeProps & { quality: number }) {
  const color = Number.parseInt((LittlePetQualityColor[quality] ?? "#ffffff").slice(1), 16);
  return <Name name="Quality" text={LittlePetQuality[quality]} color={darkened(color)} {...place} />;
}
