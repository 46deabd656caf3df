/** A Wednesday morning: no journey depends on the day or hour at which it is run. */
export const startTime = new Date(2027, 2, 3, 10).getTime();
