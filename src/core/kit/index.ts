/** The pieces that views are put together from; `/?gallery` shows them all. */

export * from "./buttons/fields.tsx";
export { PayButton } from "./buttons/PayButton.tsx";
export { type Price, PriceButton } from "./buttons/PriceButton.tsx";
export * from "./buttons/roundButtons.tsx";
export { Tabs } from "./buttons/Tabs.tsx";
export { type ButtonColour, buttonEdges, TextButton } from "./buttons/TextButton.tsx";
export { VideoButton } from "./buttons/VideoButton.tsx";
export { colours } from "./colours.ts";
export { ComIconBubbleClick } from "./info/ComIconBubbleClick.ts";
export { RichTextClick } from "./info/RichTextClick.ts";
export { Bubble } from "./panels/Bubble.tsx";
export { Celebration, Headline, Rays } from "./panels/Celebration.tsx";
export * from "./panels/Dialog.tsx";
export { Fit } from "./panels/Fit.ts";
export { Follow } from "./panels/Follow.ts";
export { Ground } from "./panels/Ground.tsx";
export * from "./panels/rows.tsx";
export { type PetClip, PetFigure } from "./pets/PetFigure.tsx";
export { PetsQualityItem } from "./pets/PetsQualityItem.tsx";
export { PetTile } from "./pets/PetTile.tsx";
export * from "./rewards/RewardCell.tsx";
export * from "./values/Bar.tsx";
export { ComHead, type PlayerHeadInfo } from "./values/ComHead.tsx";
export { CommonCostItem } from "./values/CommonCostItem.tsx";
export { Dot } from "./values/Dot.tsx";
export * from "./values/labels.tsx";
export { Pill } from "./values/Pill.tsx";
