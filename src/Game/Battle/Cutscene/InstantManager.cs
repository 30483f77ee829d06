namespace Vantrel.Cutscene;

/// <summary>
/// Plays cut scenes without showing them, for battles without a window: their results and callbacks reach the battle, and
/// no scripts are needed.
/// </summary>
public sealed class InstantManager : Manager
{
    public override void PreloadScript(string scriptName) { }

    public override Script? LoadScript(string scriptName) => null;

    public override Process CreateProcess(
        Script? script,
        CutSceneScriptId selfId,
        bool isRecoverState,
        ISceneLedger? ledger = null
    ) => new InstantProcess(selfId, mScriptPrefabDictionary, mDynamicTargetDictionary, ledger);

    public override Process RunAtOnce(Process process) => RunProcess(process);

    protected override void Wake() => Instance = this;
}
