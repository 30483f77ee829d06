using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>What the club means to do from one minute of a battle on.</summary>
public sealed record StrategyListData(string StrategyText, int StrategyTime)
{
    public string WellFormedStrategyTime => $"{StrategyTime}:00";
}

/// <summary>The club's board of strategies. Changes stay on the board until it is saved as a whole.</summary>
public class ClubStrategyPopup : ClubPopup
{
    private const string Title = "作戦保存";

    private readonly List<StrategyListData> StrategyList = [];
    private readonly ListWidget<StrategyListData> mcScrollParent;
    private readonly ButtonWidget mcBtnNew,
        mcBtnSave;
    private readonly ClubStrategyChangePopup clubStrategyChangePopup;

    public ClubStrategyPopup()
        : base("MenuClub.swf:mcPopupStrategy01", "mcTeamStrategy")
    {
        mcScrollParent = Window.Bind<ListWidget<StrategyListData>>("mcScrollParent");
        clubStrategyChangePopup = new ClubStrategyChangePopup(StrategyList, () => mcScrollParent.Show(StrategyList));
        mcBtnNew = Window.BindButton("mcBtnAdvanst", SystemSound.Open, () => clubStrategyChangePopup.OpenPopup(null));
        mcBtnSave = Window.BindButton("mcBtnSave", SystemSound.Open, SaveRequest);
        mcScrollParent.Rows.Add(
            () => new ClubStrategyPanel(clubStrategyChangePopup.OpenPopup),
            (row, entry) => row.SetInformation(entry, mcBtnNew.IsButtonEnabled)
        );
    }

    public override void OpenPopup()
    {
        ShowSaved();
        base.OpenPopup();
    }

    private void ShowSaved()
    {
        mcBtnNew.IsButtonEnabled = mcBtnSave.IsButtonEnabled = ClubPositionUtil.CanEditStrategy(Storage.Position);
        StrategyList.Clear();
        StrategyList.AddRange(Storage.Club.StrategyListList.Select(entry => new StrategyListData(entry.Text, entry.Time)));
        mcScrollParent.Show(StrategyList);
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
                    .. StrategyList.Select(entry => new StrategyDataGenerator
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
    private readonly ButtonWidget mcBtnChangeStrategy;

    private StrategyListData? mEntry;

    public ClubStrategyPanel(Action<StrategyListData?> change)
        : base("MenuClub.swf:mcPnlStrategy") =>
        mcBtnChangeStrategy = BindButton("mcBtnChangeStrategy", SystemSound.Open, () => change(mEntry));

    public void SetInformation(StrategyListData entry, bool canEdit)
    {
        (mEntry, mcBtnChangeStrategy.IsButtonEnabled) = (entry, canEdit);
        SetText("txtTime", entry.WellFormedStrategyTime);
        SetText("txtDetail", entry.StrategyText);
    }
}
