/*
 * Holds the scripts and actors, by id, from which the next cut scene is made. The Regist methods
 * fill both tables, and CreateProcess hands them to a new Process, which copies them, so an entry
 * added afterwards does not reach that run. The first entry of an id wins and a repeated one is
 * only logged, so Reset has to come before the registrations of a new scene.
 */
namespace Vantrel.Cutscene;

public partial class Manager
{
    protected readonly OrderedDictionary<CutSceneScriptId, Script?> mScriptPrefabDictionary = [];
    protected readonly OrderedDictionary<CutSceneScriptId, SceneObject> mDynamicTargetDictionary = [];

    public static string GetScriptPath(string scriptName) => "CutSceneScript/" + scriptName;

    /// <summary>Forgets the scripts and actors of the last scene. Running scenes have copies of their own.</summary>
    public void Reset()
    {
        ClearScript();
        ClearDynamicTarget();
    }

    public virtual void PreloadScript(string scriptName) =>
        ResourceManager.Instance.PreloadObject<SceneObject>(GetScriptPath(scriptName), 0);

    /// <summary>A script by its name; none where it does not exist, as many are optional.</summary>
    public virtual Script? LoadScript(string scriptName)
    {
        var script = ResourceManager.Instance.LoadComponentInPrefab<Script>(GetScriptPath(scriptName));
        // Lets each command of the script prepare itself; a missing script skips this and is
        // returned as null.
        script?.OnPrefabLoaded();
        return script;
    }

    public void RegistScript(CutSceneScriptId id, string scriptName) => RegistScript(id, LoadScript(scriptName));

    /// <summary>
    /// A null script still takes its id in the table. The process then gives null from GetScript,
    /// but IsAbsent is false, since that asks only for the key.
    /// </summary>
    public void RegistScript(CutSceneScriptId id, Script? script)
    {
        if (!mScriptPrefabDictionary.TryAdd(id, script))
            GDebug.LogError($"Repeat cut scene script id: {id}");
    }

    /// <summary>Takes over the scripts and actors that a cut-scene scene brings along.</summary>
    public void RegistScene(Scene scene)
    {
        foreach (var root in scene.Roots)
        {
            foreach (var list in root.GetAllInChildren<ScriptList>())
            foreach (var pair in list.List)
                if (pair.script != null)
                    RegistScript(pair.id, pair.script);
            foreach (var actor in root.GetAllInChildren<DynamicTarget>())
                RegistDynamicTarget(actor.ID, actor.Object);
            foreach (var manager in root.GetAllInChildren<Manager>())
                manager.Object.SetActive(false);
        }
    }

    public void UnregistScript(CutSceneScriptId id) => mScriptPrefabDictionary.Remove(id);

    public Script? GetScript(CutSceneScriptId id) => mScriptPrefabDictionary.GetValueOrDefault(id);

    public void ClearScript() => mScriptPrefabDictionary.Clear();

    public void RegistDynamicTarget(CutSceneScriptId id, SceneObject thing)
    {
        // An id with IsSelf set is passed over without an error and never enters the table.
        if (id.IsSelf)
            return;
        if (!mDynamicTargetDictionary.TryAdd(id, thing))
            GDebug.LogError($"Repeat dynamic target id: {id}");
    }

    public void UnregistDyanamicTarget(CutSceneScriptId id) => mDynamicTargetDictionary.Remove(id);

    public bool ContainDynamicTarget(CutSceneScriptId id) => mDynamicTargetDictionary.ContainsKey(id);

    /// <summary>
    /// Compares the entries one after another, as the table is keyed by id and not by object.
    /// </summary>
    public bool ContainDynamicTarget(SceneObject thing) => mDynamicTargetDictionary.ContainsValue(thing);

    public void ClearDynamicTarget() => mDynamicTargetDictionary.Clear();
}
