using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

public partial class GuiManager
{
    public Widget Root => Root_Hud;
    public Widget Mask => Root_Mask;
    public Widget Root_Untouchable3d => mRoot[RootWidget.ELayer.Untouchable3d];
    public Widget Root_Background => mRoot[RootWidget.ELayer.Background];
    public Widget Root_Touchable3d => mRoot[RootWidget.ELayer.Touchable3d];
    public Widget Root_Hud => mRoot[RootWidget.ELayer.Hud];
    public Widget Root_HeaderFooter => mRoot[RootWidget.ELayer.HeaderFooter];
    public Widget Root_CutIn => mRoot[RootWidget.ELayer.CutIn];
    public Widget Root_Adventure => mRoot[RootWidget.ELayer.Adventure];
    public Widget Root_Popup => mRoot[RootWidget.ELayer.Popup];
    public Widget Root_Mask => mRoot[RootWidget.ELayer.Mask];
    public Widget Root_HighLight => mRoot[RootWidget.ELayer.HighLight];
    public Widget Root_Debug => mRoot[RootWidget.ELayer.Debug];
    public Widget Root_DontDestroyOnReset => mRoot[RootWidget.ELayer.DontDestroyOnReset];
    public Widget Root_ErrorPopup => mRoot[RootWidget.ELayer.ErrorPopup];

    /// <summary>The widget of the whole stage, with one layer above the other.</summary>
    public class RootWidget : Widget
    {
        public RootWidget(DisplayObject stage)
            : base(stage)
        {
            Layers = new Widget[(int)ELayer.Number];
            for (int i = 0; i < Layers.Length; i++)
            {
                var layer = new EmptyWidget();
                Layers[i] = layer;
                AddChild(layer);
            }
            var background = (EmptyWidget)this[ELayer.Background];
            background.FixedLocalBoundsRect = new Area(0, 0, GameConfig.BASE_SCREEN_WIDTH, GameConfig.BASE_SCREEN_HEIGHT);
            background.MouseEnabled = true;
            ((EmptyWidget)this[ELayer.Untouchable3d]).MouseChildrenEnabled = false;
        }

        /// <summary>From the lowest to the highest. Each is touched before those below it.</summary>
        public enum ELayer
        {
            /// <summary>Signs that follow characters of the scene.</summary>
            Untouchable3d,

            /// <summary>Catches what nothing above it takes; the world hears of it through the input manager.</summary>
            Background,

            /// <summary>Signs that follow characters and can be touched.</summary>
            Touchable3d,
            Hud,
            HeaderFooter,
            CutIn,
            Adventure,
            Popup,

            /// <summary>Darkens and blocks what a tutorial does not speak of.</summary>
            Mask,
            HighLight,
            Debug,
            DontDestroyOnReset,
            ErrorPopup,
            Number,
        }

        public Widget[] Layers { get; set; }

        public Widget this[ELayer layer] => Layers[(int)layer];
    }
}
