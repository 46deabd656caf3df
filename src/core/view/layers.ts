/** The layers of the view stack, from back to front. */
export enum LayerType {
  lowLayer = "lowLayer",
  mainButtonLayer = "mainButtonLayer",
  uiLayer = "uiLayer",
  topLayer = "topLayer",
  highestLayer = "highestLayer",
  guideLayer = "guideLayer",
  serverLayer = "serverLayer",
  touchHighestLayer = "touchHighestLayer",
}
