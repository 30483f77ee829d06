using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The player list of the running battle. It makes way for duels, shots and core attacks.</summary>
public class BattleDetailsWidget(string path) : GvgPlayerListPopup(path)
{
    public void Open(EViewType view)
    {
        CurrentView = view;
        TriggerEnter();
    }

    protected override GvgPlayerStatusRootWidget LoadPlayerStatusRootWidget(string path) =>
        CreateWidget<BattleDetailsWidget_Status>(path);

    protected override GvgRankingRootWidget LoadRankingRootWidget(string path) => CreateWidget<BattleDetailsWidget_Ranking>(path);

    protected override void OnInitialized()
    {
        base.OnInitialized();
        FollowState(state =>
        {
            if (state.IsAnyOf(EStateType.Core | EStateType.Duel))
                MakeWay();
        });
        GvgBattleManager.Commands.OnEnterCommandCallback += command =>
        {
            if (command is Command_CoreAssault)
                MakeWay();
        };
    }

    private void MakeWay()
    {
        TriggerExit();
        GvgHud.Current._CharacterDetailPopup.Close();
    }
}

/// <summary>Keeps both clubs' rows in the order of their scores.</summary>
public class BattleDetailsWidget_Ranking : GvgRankingRootWidget
{
    private bool mIsDirtyRanking;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        foreach (var member in Clubs.SelectMany(club => club.CharacterList))
        {
            member.GetComponent<ScoreComponent>().OnScoreChangedCallback += _ => RankSoon();
            member.GetComponent<BasicInformationComponent_Player>().OnInformationChangedCallback += _ => RankSoon();
            member.GetComponent<FormationComponent>().OnFormationIdChangedCallback += (_, _) => RankSoon();
        }
        UpdateRanking();
    }

    // One update changes twenty players.
    private void RankSoon()
    {
        if (!mIsDirtyRanking)
            GvgBattleManager.Timers.RegisterOneTick(UpdateRanking);
        mIsDirtyRanking = true;
    }

    private void UpdateRanking()
    {
        mIsDirtyRanking = false;
        foreach (var (rows, club) in TeamList.Zip(Clubs))
        foreach (var (row, member) in rows.PlayerWidgetList.Zip(club.GetBattleCharacterListSortedByScore()))
        {
            var counts = member.GetComponent<BasicInformationComponent_Player>();
            row.SetName(member.Name);
            row.SetPoint(member.GetComponent<ScoreComponent>().Score);
            row.SetCounts(counts.AttackedCount, counts.KilledCount, counts.ShootedCount);
            row.SetFormation(member.Slot(), member.IsLocalPlayer(), !member.IsForward());
        }
    }
}
