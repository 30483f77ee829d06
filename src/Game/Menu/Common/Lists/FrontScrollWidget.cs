using System.Diagnostics.CodeAnalysis;
using GameEngine.SharedData;
using Vantrel.Gui;

namespace Menu;

/// <summary>A list of a menu: it remembers for each tab how far it was scrolled, and says when it is empty.</summary>
public abstract class FrontScrollWidget : ScrollParentWidget
{
    /// <summary>The tab of lists without tabs.</summary>
    public const int DEFAULT_TAB_KEY = -99;

    private const float MessageTop = 50;

    private Dictionary<int, float> mScrollPositionDic = [];
    private CommonScrollZeroItemWordWidget? mCommonScrollZeroItemWordWidget;

    protected FrontScrollWidget() { }

    protected FrontScrollWidget(string path)
        : base(path) { }

    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    /// <summary>Begins to remember a tab that is new.</summary>
    public void RegisterTabKey(int tabKey) => mScrollPositionDic.Add(tabKey, ScrollArea.ScrollPosition_ScrollDirection);

    public void SaveScrollPosition(int tabKey) => mScrollPositionDic[tabKey] = ScrollArea.ScrollPosition_ScrollDirection;

    public void RestoreScrollPosition(int tabKey) => ScrollArea.ScrollPosition_ScrollDirection = mScrollPositionDic[tabKey];

    /// <summary>Goes to the place that was kept for a tab; false where none was.</summary>
    public bool TryRestoreScrollPosition(int tabKey)
    {
        if (!mScrollPositionDic.ContainsKey(tabKey))
            return false;
        RestoreScrollPosition(tabKey);
        return true;
    }

    /// <summary>Keeps the positions until the game ends.</summary>
    public void SaveScrollPositionToSharedData(int sharedDataKey) => Stores.RuntimeData.Set(sharedDataKey, mScrollPositionDic);

    public bool RestoreScrollPositionFromSharedData(int sharedDataKey, int tabKey, bool autoRelease)
    {
        mScrollPositionDic = Stores.RuntimeData.Get(sharedDataKey, new Dictionary<int, float>());
        return Restore(Stores.RuntimeData, sharedDataKey, tabKey, autoRelease);
    }

    /// <summary>Keeps the positions for the next start too.</summary>
    public void SaveScrollPositionToSaveData(int sharedDataKey)
    {
        Stores.SaveData.Set(sharedDataKey, new Serialization<int, float>(mScrollPositionDic).ToJson());
        Stores.SaveData.Flush();
    }

    public bool RestoreScrollPositionFromSaveData(int sharedDataKey, int tabKey, bool autoRelease)
    {
        string text = Stores.SaveData.Get(sharedDataKey, "");
        if (text == "")
            return false;
        mScrollPositionDic = Serialization<int, float>.FromJson(text).ToDictionary();
        return Restore(Stores.SaveData, sharedDataKey, tabKey, autoRelease);
    }

    /// <summary>Says that the list is empty, in the last words that it was given.</summary>
    public void AddZeroItemMessage(string? customMsg)
    {
        CreateCommonScrollZeroItemWordWidget();
        var message = mCommonScrollZeroItemWordWidget;
        if (customMsg != null)
            message.SetZeroItemWord(customMsg);
        var bounds = ScrollArea.Parent?.BoundsRect ?? BoundsRect;
        message.Position = new Vector2(bounds.Right / 2, bounds.Y + MessageTop);
        AddChild(message);
    }

    public void RemoveZeroItemMessage()
    {
        if (mCommonScrollZeroItemWordWidget != null)
            RemoveChild(mCommonScrollZeroItemWordWidget);
    }

    public void RemoveAndAddZeroItemMessage(int listCount, string? customMsg)
    {
        RemoveZeroItemMessage();
        if (listCount < 1)
            AddZeroItemMessage(customMsg);
    }

    [MemberNotNull(nameof(mCommonScrollZeroItemWordWidget))]
    public void CreateCommonScrollZeroItemWordWidget() =>
        mCommonScrollZeroItemWordWidget ??= new CommonScrollZeroItemWordWidget("CommonPopup.swf:mcPopupTxt");

    /// <summary>Says that a search has found nothing.</summary>
    public void OpenZeroItemMessagePopup() => Messages.Refuse("検索結果", "検索対象が見つかりません。");

    private bool Restore(SharedData store, int sharedDataKey, int tabKey, bool autoRelease)
    {
        if (!TryRestoreScrollPosition(tabKey))
            return false;
        if (autoRelease)
            store.DeleteKey(sharedDataKey);
        return true;
    }
}
