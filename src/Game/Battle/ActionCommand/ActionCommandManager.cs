using Vantrel.Assets;

namespace Vantrel.Battle.ActionCommand;

/// <summary>
/// Lets commands follow one another. The actions of a turn share the default list; what runs beside them, such as a death,
/// has the list of its character's id.
/// </summary>
public partial class ActionCommandManager : IService
{
    private const int DefaultList = 0;

    private readonly OrderedDictionary<int, CommandThread> mCommandThreadList = [];
    private BattleManager? mBattle;

    public Action<Command>? OnEnterCommandListCallback;

    /// <summary>An idle list tells of <see cref="Command.Null"/> every frame, here and at the exit.</summary>
    public Action<Command>? OnEnterCommandCallback;
    public Action<Command>? OnExitCommandCallback;

    public bool IsCommandListEmpty
    {
        get
        {
            for (int i = 0; i < mCommandThreadList.Count; i++)
                if (!ThreadAt(i).IsCommandListEmpty)
                    return false;
            return true;
        }
    }

    /// <summary>All that run or wait.</summary>
    public IEnumerable<Command> Commands => mCommandThreadList.Values.SelectMany(thread => thread.Commands);

    public bool IsCommandEmpty(int commandListId) =>
        mCommandThreadList.GetValueOrDefault(commandListId)?.IsCommandListEmpty ?? true;

    public Command GenerateCommand(Command.InitialDataBase initialData, bool isCurrentCommandNeedSkip) =>
        GenerateCommand(DefaultList, initialData, isCurrentCommandNeedSkip);

    public Command GenerateCommand(int commandListId, Command.InitialDataBase initialData, bool isCurrentCommandNeedSkip) =>
        GetCommandThreadSafe(commandListId).GenerateCommand(initialData, isCurrentCommandNeedSkip);

    // A command may open another list meanwhile, or clear them all.
    public void Update()
    {
        for (int i = 0; i < mCommandThreadList.Count; i++)
            ThreadAt(i).Update();
    }

    /// <summary>Ends a running command, and drops those that wait behind it.</summary>
    public void StopCommand(Command command) =>
        mCommandThreadList.Values.FirstOrDefault(thread => thread.ExecutingCommand == command)?.ForceStop();

    /// <summary>Ends everything; what waits is entered and left at once.</summary>
    public void ClearCommand()
    {
        for (int i = 0; i < mCommandThreadList.Count; i++)
            ThreadAt(i).Skip();
        mCommandThreadList.Clear();
    }

    /// <summary>Ends everything; what waits is dropped.</summary>
    public void ForceClearCommand()
    {
        for (int i = 0; i < mCommandThreadList.Count; i++)
            ThreadAt(i).ForceStop();
        mCommandThreadList.Clear();
        KeepCachedModels();
    }

    public void OnRegisteredByServiceLocator()
    {
        mBattle = BattleManager.Instance;
        mBattle?.OnUpdateCallback += Update;
    }

    public void OnUnregisteredByServiceLocator()
    {
        // A scene may have hung the camera on the camera man. Where it stands by itself, it keeps its parent.
        if (Camera.Main?.Transform is { } camera && camera.Root.Object == mBattle?._CameramanObject)
            camera.SetParent(null);
        ForceClearCommand();
        mBattle?.OnUpdateCallback -= Update;
    }

    // A scene may have hung them on something that goes with the battle.
    private static void KeepCachedModels()
    {
        if (ServiceLocator.Get<GameObjectCacheService>() is not { } cache)
            return;
        SceneObject?[] models =
        [
            cache.Avatar._GameObject,
            .. cache.Doll.DollList?.Values.Select(doll => doll._GameObject) ?? [],
            cache.Doll.Helper?._GameObject,
        ];
        foreach (var model in models)
        {
            if (!model.Exists())
                continue;
            model.Transform.SetParent(null);
            App.Scenes.Persist(model);
        }
    }

    private CommandThread ThreadAt(int index) => mCommandThreadList.GetAt(index).Value;

    private CommandThread GetCommandThreadSafe(int commandListId)
    {
        if (!mCommandThreadList.TryGetValue(commandListId, out var thread))
        {
            thread = new(this);
            mCommandThreadList.Add(commandListId, thread);
        }
        return thread;
    }
}
