namespace Vantrel.Cutscene;

/// <summary>Says where the actors of the script beside it have to stand when it is cut short.</summary>
public sealed class FinalizeScript : Component
{
    [Authored("commands")]
    private List<ScriptFinalizeCommandBase> mFinalizeCommandList = [];

    public IReadOnlyList<ScriptFinalizeCommandBase> FinalizeCommandList => mFinalizeCommandList;

    protected override void Wake() => Enabled = false;
}
