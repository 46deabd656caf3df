/** When minors may sign in, as they are told by the text "verify7". */
export const minors = {
  /** The hour that begins then, on Fridays, Saturdays and Sundays. */
  hour: 20,
  weekdays: [5, 6, 0],
  /** The legal holidays on other days; to be added each year. */
  holidays: ["2027-02-08", "2027-04-05", "2027-06-09", "2027-09-15"],
};
