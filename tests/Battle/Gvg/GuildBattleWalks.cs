using Vantrel.Battle;
using Vantrel.Battle.Gvg;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

public class GuildBattleWalks
{
    [Theory]
    [InlineData("easy", EStateType.BattleClear)]
    [InlineData("hard", EStateType.BattleFailed)]
    public void AWholeBattleEndsWithTheServersScoresAndLeadsOut(string kind, EStateType end)
    {
        using var player = Player.InGuildBattle(kind);
        player.LetsStandInPlay();
        HashSet<string> seen = [];
        while (Game.CurrentStateType != end && player.Played.TotalSeconds < WholeBattle)
        {
            player.Idles(0.25f, isNoted: false);
            if (seen.Add(Game._StateMachine.CurrentState.GetType().Name)) player.Picture(Game._StateMachine.CurrentState.GetType().Name, atOnce: true);
        }

        Assert.Equal(end, Game.CurrentStateType);
        Assert.Superset(new HashSet<string> { "State_BattlePrepare", "State_BattleStart", "State_DuelPhaseLoop" }, seen);
        player.Tap("閉じる", within: 30);
        player.Reaches("MenuMain");
        Assert.Null(Game);
    }
}
