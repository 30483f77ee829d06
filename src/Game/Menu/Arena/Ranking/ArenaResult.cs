/*
 * Shows up to six days of the club's battles, with a tab for each day and a panel for each of its
 * two battles. Init stores the days and sets up the tabs, and ShowTab then fills both panels from
 * the chosen day. A tap on a panel leaves for the result scene through MenuGvgUtil.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The club's last days, a tab for each, with the two battles of the chosen one.</summary>
public class ArenaResult : FrameImage
{
    private const int MostDays = 6;

    private readonly TabRow<int> mTabs;
    private readonly GvgResultPanel mDayEndPanel;
    private readonly GvgResultPanel mNightEndPanel;
    private List<AstroResultDayData> mDays = [];

    public ArenaResult()
    {
        mDayEndPanel = Bind<GvgResultPanel>("mc1stGamePnl");
        mNightEndPanel = Bind<GvgResultPanel>("mc2ndGamePnl");
        // The keys 0 to 5 give the names mcPopupTab10 to mcPopupTab15 and are also the indexes
        // into mDays.
        mTabs = new(this, Enumerable.Range(0, MostDays), day => $"mcPopupTab1{day}", SystemSound.Choose, ShowTab)
        {
            ChosenFrame = 0,
            RestingFrame = 1,
            CanRepeat = false,
        };
    }

    public void Init(AstroResultWeeklyData resultData)
    {
        mDays = [.. resultData.AstroResultDayDataList.Take(MostDays)];
        SetVisible("mcNoResult", mDays.Count == 0);
        SetVisible("mcPopupTitle", mDays.Count > 0);
        // With no days ShowTab is not called, so the panels are hidden here lest they keep battles
        // from an earlier Init.
        mDayEndPanel.IsVisible = false;
        mNightEndPanel.IsVisible = false;
        for (int i = 0; i < MostDays; i++)
        {
            // With three days, tabs 0 to 2 show and 3 to 5 are hidden, which keeps the index in
            // ShowTab inside mDays.
            mTabs[i].IsVisible = i < mDays.Count;
            if (i < mDays.Count)
                mTabs[i].SetNumber("TxtDay", mDays[i].Astro1stResultData.GameDate.Day);
        }
        if (mDays.Count > 0)
            ShowTab(0);
    }

    private void ShowTab(int index)
    {
        mTabs.Mark(index);
        var day = mDays[index];
        // The first battle's date stands for the whole day, even if that battle's panel is hidden.
        var date = day.Astro1stResultData.GameDate;
        SetText("mcPopupTitle/TxtTitle", $"{date.Month}/{date.Day}の結果");
        mDayEndPanel.SetAstroResulData(day.Astro1stResultData);
        mNightEndPanel.SetAstroResulData(day.Astro2ndResultData);
    }
}

/// <summary>A battle of the history; a tap opens its result.</summary>
public class GvgResultPanel : ButtonWidget
{
    private const int NoBattle = -1;
    private const int Won = 0;
    private const int EmblemSize = 130;

    private int mGameId;

    public GvgResultPanel()
    {
        SetSoundEffect(SystemSound.Confirm);
        // The id is read at the tap, so the one handler serves whichever day the panel shows.
        OnButtonClickedCallback += _ => MenuGvgUtil.MoveToGvgResult(mGameId);
    }

    public void SetAstroResulData(AstroResulData data)
    {
        // A result of -1 hides the panel and leaves its old id and texts in place, unseen.
        IsVisible = data.AstroResult != NoBattle;
        if (!IsVisible)
            return;
        mGameId = data.GameId;
        SetText("mcGameEnd/TxtAstroName", data.OpponentName);
        Bind<SpriteWidget>("mcGameEnd/mcTeamEmblemPosition").ShowEmblem(data.ClubEmblemId, EmblemSize);
        // 0 is a win; any other value that gets here is shown as not won.
        Bind<GvgOutcomeMark>("mcResult").Show(data.AstroResult == Won);
    }
}
