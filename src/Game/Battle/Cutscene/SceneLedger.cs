using Vantrel.Battle;

namespace Vantrel.Cutscene;

/// <summary>
/// What a scene owes its battle: the results to report and the callbacks to raise. The rules lean on them, so what a missing,
/// faulty or shortened script leaves out is made up for, once.
/// </summary>
public sealed class SceneLedger : ISceneLedger
{
    private readonly List<Debt> mResults = new(4);
    private readonly List<(CutSceneScriptId Key, Action? Action)> mCallbacks = [];

    public string SceneName { get; set; } = "";

    public bool IsQuiet { get; set; }
    public bool IsCancelled { get; set; }

    public void Owe(IDamageResultData result) => mResults.Add(new Debt(result));

    /// <summary>Returns what the script is to call.</summary>
    public Action<SceneObject?> Owe(CutSceneScriptId key, Action action)
    {
        int index = mCallbacks.Count;
        mCallbacks.Add((key, action));
        return _ =>
        {
            SettleResults();
            Raise(index);
        };
    }

    /// <summary>Notes a part of a result that a script shows. False when the battle is not to hear of it.</summary>
    public bool Pay(IDamageResultData result, bool isLastDamage, int damage)
    {
        if (IsCancelled)
            return false;
        for (int i = 0; i < mResults.Count; i++)
        {
            if (mResults[i].Result != result)
                continue;
            if (mResults[i].IsSettled)
                return false;
            mResults[i] = new Debt(result, mResults[i].Paid + damage, isLastDamage);
            break;
        }
        return true;
    }

    public void Settle()
    {
        SettleResults();
        for (int i = 0; i < mCallbacks.Count; i++)
        {
            if (mCallbacks[i].Action != null && IsWatched)
                Complain($"the callback {mCallbacks[i].Key.Role} {mCallbacks[i].Key.GetId().mId}");
            Raise(i);
        }
    }

    private bool IsWatched => !IsQuiet && !IsCancelled;

    private void SettleResults()
    {
        for (int i = 0; i < mResults.Count && !IsCancelled; i++)
        {
            var (result, paid, isSettled) = mResults[i];
            if (isSettled)
                continue;
            mResults[i] = new Debt(result, result.Damage, true);
            if (IsWatched)
                Complain($"a change of {-result.Damage} HP");
            PlayDamageEffect.Report(result, paid);
        }
    }

    private void Raise(int index)
    {
        var (key, action) = mCallbacks[index];
        mCallbacks[index] = (key, null);
        if (!IsCancelled)
            Multicast.Raise(action);
    }

    private void Complain(string what) => GDebug.Log($"The cut scene {SceneName} has left out {what}.", isForceLog: true);

    private readonly record struct Debt(IDamageResultData Result, int Paid = 0, bool IsSettled = false);
}
