namespace Vantrel.Cutscene;

/// <summary>The scripts that a cut-scene scene brings along, with their ids.</summary>
public sealed class ScriptList : Component
{
    [Authored]
    public List<Manager.IdScriptPair> List = [];
}
