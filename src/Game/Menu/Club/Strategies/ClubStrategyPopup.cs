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

    private readonly List<StrategyListData> mStrategyList = [];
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
    }

    public override void OpenPopup()
    {
        ShowSaved();
        base.OpenPopup();
    }

    private void ShowSaved()
    {
        bool canEdit = ClubPositionUtil.CanEditStrategy(Storage.Position);
        mNewButton.IsButtonEnabled = canEdit;
        mSaveButton.IsButtonEnabled = canEdit;
        mStrategyList.Clear();
        mStrategyList.AddRange(
            Storage.Club.StrategyListList.Select((entry, index) => new StrategyListData(entry.Text, entry.Time) { index = index })
        );
        mScrollParent.Show(mStrategyList);
    }

    private void SaveRequest() =>
        new ClubChange
        {
            Question = (Title, "設定した作戦を保存しますか？"),
            Report = (Title, "保存しました。"),
            OnReportClosed = () => ServiceLocator.Get<MenuClubStorage>()?.UpdateStorageData(ShowSaved),
        }.Make(
            Calls.UpdateStrategy,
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
