namespace Vantrel.Cutscene;

/// <summary>The commands of a cut scene in their order. All threads that run the script share it.</summary>
public sealed class Script : Component, INeedsAssets
{
    [Authored("commands")]
    private List<CommandBase> mCommandList = [];
    private readonly List<SceneObject> mGameObjectList = [];

    public IReadOnlyList<CommandBase> CommandList => mCommandList;
    public IEnumerable<object> Needs => mCommandList.SelectMany(command => command.GetLoadResource() ?? []);

    /// <summary>The log has said once that a script is missing which this one wants to run.</summary>
    internal bool IsReported { get; set; }

    /// <summary>Keeps a template in memory for as long as this script.</summary>
    public void AddGameObjectRef(SceneObject template) => mGameObjectList.Add(template);

    public void OnPrefabLoaded()
    {
        foreach (var command in mCommandList)
            command.OnPrefabLoaded();
    }

    protected override void Wake() => Enabled = false;
}
