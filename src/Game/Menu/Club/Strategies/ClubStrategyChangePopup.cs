/*
 * Edits one entry of a board list that it shares with its creator. OpenPopup loads an entry or a
 * blank form, OnBtnAdvance checks length and minute, and Replace swaps the entry in, renumbers the
 * list, reports through mOnChanged and closes. Nothing is sent to the server from here.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Adds a strategy to the board, or changes or removes one.</summary>
public class ClubStrategyChangePopup : ClubPopup
{
    private const int NoMark = -1;

    /// <summary>
    /// The creator's own list, not a copy, so each edit is at once visible to it.
    /// </summary>
    private readonly List<StrategyListData> mBoard;
    private readonly Action mOnChanged;
    private readonly CountedInput mDetailText;
    private readonly OptionRow mMarks;

    /// <summary>The entry that is being changed; none while one is added.</summary>
    private StrategyListData? mListData;

    public ClubStrategyChangePopup(List<StrategyListData> board, Action onChanged)
        : base("MenuClub.swf:mcPopupStrategyChange01", "mcTeamStrategyChange", closeButton: null)
    {
        mBoard = board;
        mOnChanged = onChanged;
        var ok = Window.BindButton("mcBtnAdvanst", SystemSound.Confirm, OnBtnAdvance);
        // While adding, mListData is null, so Replace(null) removes nothing and the button merely
        // cancels.
        Window.BindButton("mcBtnDelete", SystemSound.Cancel, () => Replace(null));
        mDetailText = new CountedInput(Window, "mcInputTouchArea/txtDetail", "TxtTextrCount", ok, ClubLimits.LongestStrategy);
        mMarks = new OptionRow(
            Window,
            "mcBtnTimeChange",
            ClubLimits.StrategyTimes,
            chosenFrame: (int)StrategyTimeButtonType.Selecting
        )
        {
            OnChosen = ShowTakenMarks,
        };
        foreach (int time in ClubLimits.StrategyTimes)
            mMarks[time].SetText("txtTime", $"{time}:00");
    }

    public void OpenPopup(StrategyListData? entry)
    {
        // Must be set before mMarks.Choose below: that runs ShowTakenMarks, which relies on
        // mListData to leave out the entry being edited.
        mListData = entry;
        Window.SetText("txtTitle", entry == null ? "作戦追加" : "作戦変更");
        Window.SetText("mcBtnDelete/txtBtn", entry == null ? "キャンセル" : "削除");
        mDetailText.Text = entry?.StrategyText ?? "";
        mMarks.Choose(entry?.StrategyTime ?? NoMark);
        OpenPopup();
    }

    /// <summary>
    /// Record equality compares text, minute and index. Since indexes on the board are unique, only
    /// the edited entry itself is left out.
    /// </summary>
    private bool IsTaken(int time) => mBoard.Exists(entry => entry != mListData && entry.StrategyTime == time);

    private void ShowTakenMarks()
    {
        foreach (int time in ClubLimits.StrategyTimes)
        {
            // Runs after OptionRow.Choose has reset the frames, so the taken look has to be
            // applied again after each choice.
            mMarks[time].MouseEnabled = !IsTaken(time);
            if (IsTaken(time))
                mMarks[time].CurrentFrame = (int)StrategyTimeButtonType.Selected;
        }
    }

    private void OnBtnAdvance()
    {
        if (!IsOpen)
            return;
        // Without a mark the strategy goes to minute 0, and the check for a taken minute applies
        // to that as well.
        int time = mMarks.Value == NoMark ? 0 : mMarks.Value;
        if (mDetailText.IsTooLong)
            Messages.Show("エラー", "作戦内容は50文字以内に\nしてください。");
        else if (IsTaken(time))
            Messages.Show("確認", "同一時間帯に複数の作戦を\n作成できません。");
        else
            Replace(new StrategyListData(mDetailText.Text, time));
    }

    private void Replace(StrategyListData? entry)
    {
        if (!IsOpen)
            return;
        // Remove before adding: a new entry starts with index 0, so removing old index 0
        // afterwards would take the new one too.
        if (mListData != null)
            mBoard.RemoveAll(old => old.index == mListData.index);
        if (entry != null)
            mBoard.Add(entry);
        mBoard.Sort((one, other) => one.StrategyTime - other.StrategyTime);
        // Indexes follow the sorted order. With minutes 0 and 5 on the board, adding 3 gives 0, 3,
        // 5 the indexes 0, 1, 2.
        foreach (var (index, sorted) in mBoard.Index())
            sorted.index = index;
        mOnChanged();
        HidePopup();
    }
}
