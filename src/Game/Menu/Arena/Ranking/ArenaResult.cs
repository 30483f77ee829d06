using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The club's last days, a tab for each, with the two battles of the chosen one.</summary>
public class ArenaResult : FrameImage
{
    private const int Chosen = 0,
        Resting = 1;

    private List<FrameImage> resultTabList = [];
    private List<AstroResultDayData> mDays = [];
    private GvgResultPanel dayEndPanel = null!,
        nightEndPanel = null!;

    public void Init(AstroResultWeeklyData resultData)
    {
        mDays = [.. resultData.AstroResultDayDataList.Take(resultTabList.Count)];
        SetVisible("mcNoResult", mDays.Count == 0);
        SetVisible("mcPopupTitle", mDays.Count > 0);
        dayEndPanel.IsVisible = nightEndPanel.IsVisible = false;
        foreach (var (i, tab) in resultTabList.Index())
        {
            tab.IsVisible = i < mDays.Count;
            if (tab.IsVisible)
                tab.SetNumber("TxtDay", mDays[i].Astro1stResultData.GameDate.Day);
        }
        if (mDays.Count > 0)
            ShowTab(0);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        dayEndPanel = Bind<GvgResultPanel>("mc1stGamePnl");
        nightEndPanel = Bind<GvgResultPanel>("mc2ndGamePnl");
        resultTabList = LoadWidgetListByName<FrameImage>("mcPopupTab1");
        foreach (var (i, tab) in resultTabList.Index())
            tab.OnTap(SystemSound.Choose, () => ShowTab(i));
    }

    private void ShowTab(int index)
    {
        foreach (var (i, tab) in resultTabList.Index())
            (tab.CurrentFrame, tab.MouseEnabled) = (i == index ? Chosen : Resting, i != index);
        var day = mDays[index];
        var date = day.Astro1stResultData.GameDate;
        SetText("mcPopupTitle/TxtTitle", $"{date.Month}/{date.Day}の結果");
        dayEndPanel.SetAstroResulData(day.Astro1stResultData);
        nightEndPanel.SetAstroResulData(day.Astro2ndResultData);
    }
}

/// <summary>A battle of the history; a tap opens its result.</summary>
public class GvgResultPanel : ButtonWidget
{
    private const int NoBattle = -1,
        Won = 0;
    private const int EmblemSize = 130;

    private int mGameId;

    public void SetAstroResulData(AstroResulData data)
    {
        IsVisible = data.AstroResult != NoBattle;
        if (!IsVisible)
            return;
        mGameId = data.GameId;
        SetText("mcGameEnd/TxtAstroName", data.OpponentName);
        Bind<SpriteWidget>("mcGameEnd/mcTeamEmblemPosition").ShowEmblem(data.ClubEmblemId, EmblemSize);
        Bind<GvgOutcomeMark>("mcResult").Show(data.AstroResult == Won);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        SetSoundEffect(SystemSound.Confirm);
        OnButtonClickedCallback += _ => MenuGvgUtil.MoveToGvgResult(mGameId);
    }
}
