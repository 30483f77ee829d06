using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Gui;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>One club in the header: name, emblem, score and a star for each member.</summary>
public class HeaderTeamInformationWidget : FrameImage
{
    private readonly HeaderStarList mStarLayer;

    public HeaderTeamInformationWidget()
    {
        mStarLayer = Bind<HeaderStarList>("mcStarAll");
    }

    public ScoreWidget ScoreWidget { get; private set; } = null!;

    public void InitializeTeam(Team_Gvg club)
    {
        string side = club == Match.OwnTeam ? "Ally" : "Enemy";
        SetText("mcTopName/txtLog", club.TeamName);
        Bind<FrameImage>($"mcEmblemPosition{side}").ShowIcon(BattlePictures.Emblem(club.LogoId));
        ScoreWidget = Bind<ScoreWidget>($"mcGVGscore{side}");
        ScoreWidget.UpdateScore(club.Score, isCurrent: true);
        _ = new ScoreWatch([club], () => ScoreWidget.UpdateScore(club.Score, isCurrent: false));
        mStarLayer.InitializeTeam(club);
    }

    public HeaderStarWidget? GetStarWidget(int slot) => mStarLayer.GetStarWidget(slot);
}

/// <summary>A star for each slot of a club.</summary>
public class HeaderStarList : FrameImage
{
    private readonly List<HeaderStarWidget> mStarList;

    public HeaderStarList()
    {
        mStarList = LoadWidgetListByName<HeaderStarWidget>("mcStar");
        mStarList.ForEach(star => star.UpdateStar());
    }

    public void InitializeTeam(Team_Gvg club)
    {
        foreach (var member in club.CharacterList)
            FollowPlace(member, () => GetStarWidget(member.Slot())?.InitializeWithParameters(member));
    }

    public HeaderStarWidget? GetStarWidget(int slot) => mStarList.ElementAtOrDefault(slot);
}

/// <summary>Tells who has the slot, and in which row.</summary>
public class HeaderStarWidget : FrameImage
{
    private BattleCharacter? mCharacter;

    public void InitializeWithParameters(BattleCharacter member)
    {
        mCharacter = member;
        UpdateStar();
    }

    public void UpdateStar() => CurrentFrame = StarFrame.Of(mCharacter);
}

/// <summary>The own club's share of all points.</summary>
public class HeaderScoreGaugeWidget : ProgressBar
{
    /// <summary>Keeps the gauge in the middle at 0 to 0.</summary>
    private const float HeadStart = 0.001f;

    public HeaderScoreGaugeWidget()
    {
        _ = new ScoreWatch(Clubs, UpdateGauge);
        UpdateGauge();
    }

    public void UpdateGauge()
    {
        float own = Match.OwnTeam.Score + HeadStart;
        float other = Match.OpponentTeam.Score + HeadStart;
        Progress = own / (own + other);
    }
}

/// <summary>
/// Tells when new scores may be shown: a frame after they come, or for a shot once its points have been counted up.
/// </summary>
internal sealed class ScoreWatch
{
    private readonly Action mShow;
    private bool mIsLockGvgScore;

    public ScoreWatch(Team_Gvg[] clubs, Action show)
    {
        mShow = show;
        foreach (var club in clubs)
            club.OnScoreChangedCallback += _ => GvgBattleManager.Timers.RegisterOneTick(ShowUnlessLocked);
        GvgBattleManager.Commands.OnEnterCommandListCallback += OnEnterCommandList;
    }

    private void ShowUnlessLocked()
    {
        if (!mIsLockGvgScore)
            mShow();
    }

    private void OnEnterCommandList(Command command)
    {
        if (command is not IGvgScoreLockable shot)
            return;
        mIsLockGvgScore = true;
        shot.OnUnlockedGvgScoreCallback += OnUnlocked;
    }

    private void OnUnlocked(IGvgScoreLockable shot)
    {
        shot.OnUnlockedGvgScoreCallback -= OnUnlocked;
        mIsLockGvgScore = false;
        mShow();
    }
}
