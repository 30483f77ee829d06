/*
 * Fetches the number of gems, then refuses if there are too few or asks whether to pay. A
 * successful payment revives the dolls; the other way out, handed to each call and message, is
 * Battle.Retire.
 */
using Menu;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Lets a player whose dolls have all fallen go on for gems, or give up.</summary>
public class ContinueUtility
{
    private const int Price = ConstBattleConfig.ContinueRequirementStoneCount;
    private const string Title = "コンティニュー";

    private static QuestBattleManager Battle => QuestBattleManager.Instance;

    public void Enter() => Calls.GetGemData.Send(new() { CurrentWave = Battle.WaveCount + 1 }, OnReserve, Battle.Retire);

    private void OnReserve(GemData gems)
    {
        // Exactly Price gems are enough.
        if (gems.GemNumber < Price) Messages.Refuse(Title, $"ジェムが足りません。\n所持ジェム: {gems.GemNumber}", Battle.Retire);
        else Messages.Ask(Title, $"ジェムを{Price}個使って続けますか？\n所持ジェム: {gems.GemNumber}", Continue, Battle.Retire);
    }

    private void Continue() => Calls.QuestContinue.Send(answer =>
    {
        // Zero means the payment failed, so Enter fetches the gems anew and asks again.
        if (answer.IsSuccess != 0) Battle.Revive();
        else Enter();
    }, Battle.Retire);
}
