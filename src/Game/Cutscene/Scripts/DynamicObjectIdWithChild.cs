namespace Vantrel.Cutscene;

/// <summary>
/// A point of an actor by its way down from it, as editors keep it. Scripts play by <see cref="DynamicObjectIdWithChildKey"/>.
/// </summary>
[Authored]
public struct DynamicObjectIdWithChild
{
    [Authored]
    public CutSceneScriptId TargetId;

    [Authored]
    public List<int> ChildIndexPath;

    [Authored]
    public string ChildPath;
}
