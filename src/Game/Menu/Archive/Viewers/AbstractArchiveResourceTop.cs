using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// A viewer that steps with two arrows through up to six things, with a mark for each and the name of the current one.
/// </summary>
public abstract class AbstractArchiveResourceTop : AbstractArchivePopup
{
    protected const string TouchArea = "mc04Area_Touch00";
    protected const string TitleArea = "mc04parts02";
    protected const string MarkArea = "mc04Parts01";
    protected const string ZoomBtn = TitleArea + "/mc04BtnZoomIn";
    protected const string ZoomOutBtn = TitleArea + "/mc04BtnZoomOut";
    protected const string HideMessageArea = "mc04Message_Hide";
    protected const string PictureArea = "mc00Position_Chara";

    private const int MarkCount = 6;
    private const float MarkStep = 56;

    // A mark's frame is the sum of these.
    private const int CurrentMark = 1;
    private const int LockedMark = 2;

    private (string Name, bool IsOpen)[] mThings = [];

    protected AbstractArchiveResourceTop()
        : base("mc04View100")
    {
        BindButton("mcArrowL", SystemSound.Choose, () => OnChangeArrow(arrowBtnCount - 1));
        BindButton("mcArrowR", SystemSound.Choose, () => OnChangeArrow(arrowBtnCount + 1));
        SetText(HideMessageArea + "/TxtMessage00", "未開放");
        foreach (string part in new[] { HideMessageArea, ZoomBtn, ZoomOutBtn, PictureArea + "/mcStage" })
            SetVisible(part, false);
    }

    protected override bool HasFooter => false;

    /// <summary>Which of the things is shown.</summary>
    protected int arrowBtnCount { get; private set; }

    protected virtual void OnChosen() { }

    /// <summary>Begins with the first. Those that have no mark are left out.</summary>
    protected void Offer(IEnumerable<(string Name, bool IsOpen)> things)
    {
        mThings = [.. things.Take(MarkCount)];
        var marks = Bind<FrameImage>(MarkArea);
        marks.Position = marks.Position with { X = (GameConfig.BASE_SCREEN_WIDTH - mThings.Length * MarkStep) / 2 };
        SetVisible(TitleArea, mThings.Length > 0);
        OnChangeArrow(0);
    }

    private void OnChangeArrow(int index)
    {
        arrowBtnCount = index;
        SetVisible("mcArrowL", index > 0);
        SetVisible("mcArrowR", index + 1 < mThings.Length);
        for (int i = 0; i < MarkCount; i++)
        {
            var mark = Bind<FrameImage>($"{MarkArea}/mc04Parts{i}");
            mark.IsVisible = i < mThings.Length;
            if (mark.IsVisible)
                mark.CurrentFrame = (i == index ? CurrentMark : 0) + (mThings[i].IsOpen ? 0 : LockedMark);
        }
        if (mThings.Length == 0)
            return;
        SetText(TitleArea + "/mc04Obi00/TxtObi", mThings[index].Name);
        OnChosen();
    }
}
