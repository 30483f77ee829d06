/*
 * Holds a working copy of the club's strategies and saves it as a whole. Opening loads the store
 * through mTexts.Begin, which calls Show to refill mStrategyList; ClubStrategyChangePopup then
 * edits that same list and has the rows redrawn. For SharedEdit, store and board are both turned
 * into arrays with one slot per allowed minute, so that changes can be compared and merged minute
 * by minute.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>What the club means to do from one minute of a battle on.</summary>
public sealed record StrategyListData(string StrategyText, int StrategyTime)
{
    public string WellFormedStrategyTime => $"{StrategyTime}:00";

    /// <summary>Its place on the board.</summary>
    public int index { get; set; }
}

/// <summary>The club's board of strategies. Changes stay on the board until it is saved as a whole.</summary>
public class ClubStrategyPopup : ClubPopup
{
    private const string Title = "作戦保存";

    /// <summary>
    /// One instance for the popup's whole life, because the change popup holds it too. Refill it in
    /// place; a new list would cut that link.
    /// </summary>
    private readonly List<StrategyListData> mStrategyList = [];

    /// <summary>Its text for each minute; none where the board is free.</summary>
    private readonly SharedEdit<string?> mTexts;
    private readonly ListWidget<StrategyListData> mScrollParent;
    private readonly ButtonWidget mNewButton;
    private readonly ButtonWidget mSaveButton;
    private readonly ClubStrategyChangePopup mClubStrategyChangePopup;

    public ClubStrategyPopup()
        : base("MenuClub.swf:mcPopupStrategy01", "mcTeamStrategy")
    {
        mScrollParent = Window.Bind<ListWidget<StrategyListData>>("mcScrollParent");
        mClubStrategyChangePopup = new ClubStrategyChangePopup(mStrategyList, () => mScrollParent.Show(mStrategyList));
        mNewButton = Window.BindButton("mcBtnAdvanst", SystemSound.Open, () => mClubStrategyChangePopup.OpenPopup(null));
        mSaveButton = Window.BindButton("mcBtnSave", SystemSound.Open, SaveRequest);
        mScrollParent.Rows.Add(
            () => new ClubStrategyPanel(mClubStrategyChangePopup.OpenPopup),
            (row, entry) => row.SetInformation(entry, mNewButton.IsButtonEnabled)
        );
        // The arguments are read, own and show, in that order. The second builds a fresh array on
        // each call, so TakeInOthers can overwrite its slots without touching the board before
        // Show.
        mTexts = new(
            () => TextsOf(Storage.Club.StrategyListList.Select(entry => ((int)entry.Time, entry.Text))),
            () => TextsOf(mStrategyList.Select(entry => (entry.StrategyTime, entry.StrategyText))),
            Show
        );
    }

    public override void OpenPopup() => OpenWithLatestClub(mTexts.Begin);

    private static string?[] TextsOf(IEnumerable<(int Time, string Text)> entries)
    {
        // ToDictionary throws if two entries have the same minute. On the board, the IsTaken check
        // of the change popup prevents that; the stored list must keep the same rule.
        var texts = entries.ToDictionary(entry => entry.Time, entry => entry.Text);
        // The slots follow the order of StrategyTimes, as SharedEdit compares by position. If the
        // times were 0, 5 and 10 and only 5 had the text "A", the result would be null, "A", null.
        // Entries at a minute outside StrategyTimes drop out.
        return [.. ClubLimits.StrategyTimes.Select(time => texts.GetValueOrDefault(time))];
    }

    private void Show(string?[] texts)
    {
        bool canEdit = ClubPositionUtil.CanEditStrategy(Storage.Position);
        // Set before mScrollParent.Show below, because filling a row reads this button's state to
        // decide whether the row can be edited.
        mNewButton.IsButtonEnabled = canEdit;
        mSaveButton.IsButtonEnabled = canEdit;
        mStrategyList.Clear();
        foreach (var (time, text) in ClubLimits.StrategyTimes.Zip(texts))
            if (text != null)
                mStrategyList.Add(new StrategyListData(text, time) { index = mStrategyList.Count });
        mScrollParent.Show(mStrategyList);
    }

    /// <summary>
    /// The request carries the entire board, not only the changed entries. Once the report is
    /// closed, the storage update is given mTexts.Begin, which makes the stored state the new basis
    /// for comparison.
    /// </summary>
    private void SaveRequest() =>
        new ClubChange
        {
            Question = (Title, "設定した作戦を保存しますか？"),
            Report = (Title, "保存しました。"),
            OnReportClosed = () => ServiceLocator.Get<MenuClubStorage>()?.UpdateStorageData(mTexts.Begin),
        }.Make(
            Calls.UpdateStrategy,
            mTexts,
            () =>
                new()
                {
                    StrategyList =
                    [
                        .. mStrategyList.Select(entry => new StrategyDataGenerator
                        {
                            Time = entry.StrategyTime,
                            Text = entry.StrategyText,
                        }),
                    ],
                }
        );
}

/// <summary>One strategy on the board.</summary>
public class ClubStrategyPanel : FrameImage
{
    private readonly ButtonWidget mChangeStrategyButton;

    /// <summary>
    /// The button's lambda reads this field at the tap, so a row that has been given another entry
    /// opens that one.
    /// </summary>
    private StrategyListData? mEntry;

    public ClubStrategyPanel(Action<StrategyListData?> change)
        : base("MenuClub.swf:mcPnlStrategy") =>
        mChangeStrategyButton = BindButton("mcBtnChangeStrategy", SystemSound.Open, () => change(mEntry));

    public void SetInformation(StrategyListData entry, bool canEdit)
    {
        mEntry = entry;
        mChangeStrategyButton.IsButtonEnabled = canEdit;
        SetText("txtTime", entry.WellFormedStrategyTime);
        SetText("txtDetail", entry.StrategyText);
    }
}
