import { icon, type Pictures } from "../../draw/index.ts";

export default { "image/invest/bank": icon("bank", 72) } satisfies Pictures;
