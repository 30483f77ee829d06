using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>One way to grow the doll on the screen.</summary>
public abstract class GrowthTab
{
    protected readonly NewEnhanceTop mScreen;

    protected GrowthTab(NewEnhanceTop screen, string body)
    {
        mScreen = screen;
        Body = screen.Bind<FrameImage>("mcConfig/" + body);
        Body.BindButton("mcBtnRed01", SystemSound.Cancel, screen.Close);
    }

    public FrameImage Body { get; }

    protected EnhanceCommonInfo Doll => mScreen.MainDollInfo;

    /// <summary>Forgets what it knew, which may be of another doll, and asks the server.</summary>
    public abstract void Open();
}
