using System.Collections;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The entry that the archive's screens are about.</summary>
public sealed record ArchiveBoundaryModel(ArchiveType archiveType = default, int modelId = 0, int archiveId = 0);

/// <summary>Makes the screens of one visit to the archive, knows which of them has its turn, and holds the selection.</summary>
public sealed class ArchiveManeger : IService
{
    private const int PagesBetweenSweeps = 10;

    private readonly Dictionary<Type, Widget> mWidgets = [];
    private AbstractArchivePopup? mCurrent;
    private (AbstractArchivePopup Screen, ArchiveBoundaryModel Selection)? mLastShown;
    private int mUnsweptPages;

    public static ArchiveManeger Instance => ServiceLocator.Require<ArchiveManeger>();

    public ArchiveBoundaryModel archiveBoundaryModel { get; set; } = new();

    /// <summary>The page on which the next detail opens its popup.</summary>
    public ArchiveDetailPopupType archiveDetailPopupType { get; set; }

    /// <summary>Grows with every opening of a screen, which makes all that is still on its way stale.</summary>
    public int Opening { get; private set; }

    public ArchiveModelStand Stand { get; set; } = null!;

    public ArchiveHeader GetArchiveHeader() => Get<ArchiveHeader>();

    public ArchiveCoin GetArchiveCoin() => Get<ArchiveCoin>();

    public ArchiveTop GetArchiveTop() => Get<ArchiveTop>();

    public ArchiveIconListTop GetArchiveIconListTop() => Get<ArchiveIconListTop>();

    public ArchiveCharaDetailTop GetArchiveCharaDetailTop() => Get<ArchiveCharaDetailTop>();

    public ArchiveDetailPopup GetArchiveDetailPopup() => Get<ArchiveDetailPopup>();

    public Archive3DTop GetArchive3DTop() => Get<Archive3DTop>();

    public ArchiveIllustTop GetArchiveIllustTop() => Get<ArchiveIllustTop>();

    public ArchiveStoryTop GetArchiveStoryTop() => Get<ArchiveStoryTop>();

    public ArchiveGlossaryTop GetArchiveGlossaryTop() => Get<ArchiveGlossaryTop>();

    public ArchiveOtherPopup GetArchiveOtherPopup() => Get<ArchiveOtherPopup>();

    public ArchivePlaceTop GetArchivePlaceTop() => Get<ArchivePlaceTop>();

    public ArchivePlaceDetailTop GetArchivePlaceDetailTop() => Get<ArchivePlaceDetailTop>();

    public ArchivePlaceIntroducePopup GetArchivePlaceIntroducePopup() => Get<ArchivePlaceIntroducePopup>();

    public void SetArchiveBoundary(ArchiveType archiveType, int modelId, int archiveId) =>
        archiveBoundaryModel = new(archiveType, modelId, archiveId);

    public void OpenDetail(ArchiveType archiveType, int modelId, int archiveId)
    {
        SetArchiveBoundary(archiveType, modelId, archiveId);
        GetArchiveCharaDetailTop().OpenPopUp();
    }

    public void OnBackKey() => mCurrent?.OnBackKey();

    public void OnUnregisteredByServiceLocator() => TurnTo(null);

    /// <summary>The screen before goes at once; this one shows itself when it has what it needs.</summary>
    internal void TurnTo(AbstractArchivePopup? screen)
    {
        Opening++;
        if (mCurrent != screen)
            mCurrent?.Clear();
        mCurrent = screen;
    }

    internal void NoteShown(AbstractArchivePopup screen)
    {
        mLastShown = (screen, archiveBoundaryModel);
        if (screen is ArchiveDetailPopupBase)
            mUnsweptPages++;
        if (mUnsweptPages < (screen is ArchiveTop ? 1 : PagesBetweenSweeps))
            return;
        mUnsweptPages = 0;
        Stand.StartRoutine(Sweep());
    }

    /// <summary>After a refusal: back to what the player saw last, failing that to the top, and from there home.</summary>
    internal void GoBack()
    {
        var before = mLastShown;
        mLastShown = null;
        archiveDetailPopupType = ArchiveDetailPopupType.NON;
        if (before is var (screen, selection))
        {
            archiveBoundaryModel = selection;
            screen.OpenPopUp();
        }
        else if (mCurrent is ArchiveTop)
            ArchiveTop.GoHome();
        else
            GetArchiveTop().OpenPopUp();
    }

    /// <summary>Elsewhere a change of scene does this, but a reader may open every model of the game without one.</summary>
    private static IEnumerator Sweep()
    {
        yield return new WaitSeconds(0.5f);
        yield return AssetBundleManager.Instance.UnloadUnusedAssetBundleAsync(false, AssetBundleManager.SweepLimit);
        App.Graphics.ForgetUnused();
    }

    private T Get<T>()
        where T : Widget, new()
    {
        if (!mWidgets.TryGetValue(typeof(T), out var known))
        {
            known = new T();
            mWidgets[typeof(T)] = known;
        }
        return (T)known;
    }
}
