using GameEngine.SharedData;
using Vantrel.Cutscene;

namespace Vantrel.Battle.ActionCommand;

/// <summary>
/// One cut scene of a battle: its cast, the results that it shows and the moments that it tells of. Whatever its scripts do,
/// each result and each moment reaches the battle once before the scene is over.
/// </summary>
public sealed class BattleScene(ScriptName controller)
{
    /// <summary>What a camera's script calls as it returns to the whole field.</summary>
    private const int CutBackCallback = 21;

    private readonly SceneLedger mLedger = new();

    // A battle that nobody watches needs neither.
    private readonly List<(CutSceneScriptId Id, ScriptName Script, SceneObject? Actor)>? mCast = IsShown ? [] : null;
    private readonly List<(CutSceneScriptId? Thread, int Key, object Value)>? mShared = IsShown ? [] : null;
    private IEnumerable<BattleCharacter>? mBystanders;
    private Action? mCleanUp;

    /// <summary>False in a battle without a window.</summary>
    public static bool IsShown => Manager.Instance is not InstantManager;

    public BattleScene Cast(CutSceneScriptId id, ScriptName script, SceneObject? actor = null)
    {
        mCast?.Add((id, script, actor));
        return this;
    }

    public BattleScene Cast(CutSceneScriptId id, ScriptName script, BattleCharacter actor) => Cast(id, script, actor.gameObject);

    public BattleScene CastCamera(ScriptName script) =>
        IsShown ? Cast(CutSceneScriptId.Type_Camera, script, Camera.Main?.Object) : this;

    /// <summary>Casts a camera that looks a character in the face, who has the picture alone.</summary>
    public BattleScene ClosesInOn(BattleCharacter character, ScriptName script) =>
        IsShown ? CastCamera(script).Hides(Bystanders.AllBut(character)) : this;

    /// <summary>Gives an actor's script the changes of HP to play, and with them the icons of their effects.</summary>
    public BattleScene Shows(
        CutSceneScriptId id,
        IReadOnlyList<IDamageResultData> results,
        IReadOnlyList<IResultData>? arts = null
    )
    {
        for (int i = 0; i < results.Count; i++)
            mLedger.Owe(results[i]);
        return Shares(id, SharedDataKey.DamageResultDataList, results)
            .Shares(id, SharedDataKey.ArtEffectResultDataList, arts ?? results);
    }

    /// <summary>Shares a value with an actor's script, or, without an id, with the whole scene.</summary>
    public BattleScene Shares(CutSceneScriptId? id, int key, object value)
    {
        mShared?.Add((id, key, value));
        return this;
    }

    /// <summary>A moment that an actor's script tells of. It comes after all results of the scene.</summary>
    public BattleScene Calls(CutSceneScriptId id, CutSceneScriptId key, Action action) =>
        Shares(id, key, mLedger.Owe(key, action));

    /// <summary>Keeps characters out of sight until the camera cuts back, or the scene is over.</summary>
    public BattleScene Hides(IEnumerable<BattleCharacter> bystanders)
    {
        mBystanders = bystanders;
        return this;
    }

    /// <summary>Runs when the scene is over, also when the battle is left in the middle of it.</summary>
    public BattleScene CleansUp(Action action)
    {
        mCleanUp += action;
        return this;
    }

    /// <param name="onFinished">Not called when the battle is left in the middle of the scene.</param>
    public Process Play(Action? onFinished = null, bool isRecoverState = false)
    {
        var scenes = Manager.Instance;
        scenes.Reset();
        if (mCast != null)
            Register(scenes, mCast);
        var process = scenes.CreateProcess(CutSceneScriptId.Type_Controller, isRecoverState, mLedger);
        var hidden = mBystanders == null ? null : Bystanders.Hide(mBystanders);
        mShared?.Add(
            (CutSceneScriptId.Type_Camera, CutSceneScriptId.Type_Camera | CutBackCallback, (SceneObject? _) => hidden?.Show())
        );
        if (mShared != null)
            Share(process, mShared);
        process.OnFinished += _ =>
        {
            hidden?.Show();
            if (!mLedger.IsCancelled)
                onFinished?.Invoke();
            mCleanUp?.Invoke();
        };
        return scenes.RunAtOnce(process);
    }

    private static void Share(Process process, List<(CutSceneScriptId?, int, object)> shared)
    {
        foreach (var (id, key, value) in shared)
        {
            if (id is { } actor)
                process.FindThread(actor)?.RegistSharedData(key, value);
            else
                process.RegistSharedData(key, value);
        }
    }

    private void Register(Manager scenes, List<(CutSceneScriptId, ScriptName, SceneObject?)> cast)
    {
        mLedger.SceneName = controller.For(CutSceneScriptId.Type_Controller);
        scenes.RegistScript(CutSceneScriptId.Type_Controller, mLedger.SceneName);
        foreach (var (id, script, actor) in cast)
        {
            scenes.RegistScript(id, script.For(id));
            if (actor != null)
                scenes.RegistDynamicTarget(id, actor);
        }
    }
}
