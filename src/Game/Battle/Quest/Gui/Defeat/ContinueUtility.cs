using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Lets a player whose dolls have all fallen go on for gems, or give up.</summary>
public sealed class ContinueUtility : IDisposable
{
    private readonly ContinueBaseWidget mContinuePopup = Widget.CreateWidget<ContinuePopupWidget>(
        QuestHud.Symbol("mcPopupContinue")
    );
    private readonly ContinueBaseWidget mChargePopup = Widget.CreateWidget<ChargePopupWidget>(
        QuestHud.Symbol("mcPopupContinue2")
    );

    public ContinueUtility()
    {
        mContinuePopup._Utility = this;
        mChargePopup._Utility = this;
    }

    private static QuestBattleManager Battle => QuestBattleManager.Instance;

    /// <summary>Asks for the player's gems, and opens the popup that fits them.</summary>
    public void Enter() => Calls.GetGemData.Send(new() { CurrentWave = Battle.WaveCount + 1 }, OnReserve, Battle.Retire);

    public void Dispose()
    {
        mContinuePopup.Discard();
        mChargePopup.Discard();
    }

    private void OnReserve(GemData gems)
    {
        var popup = gems.GemNumber < ConstBattleConfig.ContinueRequirementStoneCount ? mChargePopup : mContinuePopup;
        popup.SetStone(gems.GemNumber);
        popup.Show();
    }
}
