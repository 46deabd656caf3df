/** The colours of the little pets' qualities, from 1. */
export const qualityColours = ["#a3a3a3", "#86be49", "#43bbd8", "#f38b5e", "#e775eb", "#fe638d"];
