using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Adds a strategy to the board, or changes or removes one.</summary>
public class ClubStrategyChangePopup : ClubPopup
{
    private const int NoMark = -1,
        TakenFrame = 2;

    private readonly List<StrategyListData> mBoard;
    private readonly Action mOnChanged;
    private readonly CountedInput txtDetail;
    private readonly OptionRow mMarks;

    /// <summary>The entry that is being changed; none while one is added.</summary>
    private StrategyListData? listData;

    public ClubStrategyChangePopup(List<StrategyListData> board, Action onChanged)
        : base("MenuClub.swf:mcPopupStrategyChange01", "mcTeamStrategyChange", closeButton: null)
    {
        (mBoard, mOnChanged) = (board, onChanged);
        var ok = Window.BindButton("mcBtnAdvanst", SystemSound.Confirm, OnBtnAdvance);
        Window.BindButton("mcBtnDelete", SystemSound.Cancel, () => Replace(null));
        txtDetail = new CountedInput(Window, "mcInputTouchArea/txtDetail", "TxtTextrCount", ok, ClubLimits.LongestStrategy);
        mMarks = new OptionRow(Window, "mcBtnTimeChange", ClubLimits.StrategyTimes) { OnChosen = ShowTakenMarks };
        foreach (int time in ClubLimits.StrategyTimes)
            mMarks[time].SetText("txtTime", $"{time}:00");
    }

    public void OpenPopup(StrategyListData? entry)
    {
        listData = entry;
        Window.SetText("txtTitle", entry == null ? "作戦追加" : "作戦変更");
        Window.SetText("mcBtnDelete/txtBtn", entry == null ? "キャンセル" : "削除");
        txtDetail.Text = entry?.StrategyText ?? "";
        mMarks.Choose(entry?.StrategyTime ?? NoMark);
        OpenPopup();
    }

    private bool IsTaken(int time) => mBoard.Exists(entry => entry != listData && entry.StrategyTime == time);

    private void ShowTakenMarks()
    {
        foreach (int time in ClubLimits.StrategyTimes)
        {
            mMarks[time].MouseEnabled = !IsTaken(time);
            if (IsTaken(time))
                mMarks[time].CurrentFrame = TakenFrame;
        }
    }

    private void OnBtnAdvance()
    {
        if (!IsOpen)
            return;
        int time = mMarks.Value == NoMark ? 0 : mMarks.Value;
        if (txtDetail.IsTooLong)
            Messages.Show("エラー", "作戦内容は50文字以内に\nしてください。");
        else if (IsTaken(time))
            Messages.Show("確認", "同一時間帯に複数の作戦を\n作成できません。");
        else
            Replace(new StrategyListData(txtDetail.Text, time));
    }

    private void Replace(StrategyListData? entry)
    {
        if (!IsOpen)
            return;
        if (listData != null)
            mBoard.Remove(listData);
        if (entry != null)
            mBoard.Add(entry);
        mBoard.Sort((one, other) => one.StrategyTime - other.StrategyTime);
        mOnChanged();
        HidePopup();
    }
}
