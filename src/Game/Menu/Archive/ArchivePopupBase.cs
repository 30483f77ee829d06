namespace Menu;

/// <summary>The archive's two popups take their time: they open until frame 6 and close until frame 11.</summary>
public abstract class ArchivePopupBase : FrontPopupBaseWidget
{
    protected ArchivePopupBase(string symbol)
        : base($"{MenuArchive.SwfName}:{symbol}")
    {
        SetKeyframe_OpeningEnd(6);
        SetKeyframe_ClosingEnd(11);
        IsVisible = false;
    }
}
