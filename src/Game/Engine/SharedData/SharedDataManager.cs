namespace GameEngine.SharedData;

/// <summary>Owns the four stores for what outlives a screen and for what one scene hands to the next.</summary>
public class SharedDataManager : IService
{
    private SharedData_InMemory? mStageData;
    private SharedData_InMemory? mRuntimeData;
    private SharedData_SaveData? mSaveData;
    private SharedData_ConstSaveData? mConstSaveData;

    /// <summary>Cleared at the start of every scene change.</summary>
    public SharedData StageData => Opened(mStageData);

    /// <summary>Lives as long as the game runs.</summary>
    public SharedData RuntimeData => Opened(mRuntimeData);

    /// <summary>The player's options and progress, kept with the settings of the game.</summary>
    public SharedData SaveData => Opened(mSaveData);

    /// <summary>Survives a new installation; nothing can clear it.</summary>
    public SharedData ConstSaveData => Opened(mConstSaveData);

    public void OnRegisteredByServiceLocator()
    {
        mStageData = new SharedData_InMemory();
        mRuntimeData = new SharedData_InMemory();
        mSaveData = new SharedData_SaveData();
        mConstSaveData = new SharedData_ConstSaveData();
    }

    public void OnUnregisteredByServiceLocator()
    {
        mStageData = null;
        mRuntimeData = null;
        mSaveData = null;
        mConstSaveData = null;
    }

    /// <summary>What is damaged stays so, and the player needs a way on. What cannot be read may be readable tomorrow.</summary>
    public static FatalException Unreadable(Exception error)
    {
        bool isDamaged = error is InvalidDataException { InnerException: FormatException };
        string wayOn = isDamaged ? " A start with --new-player sets it aside and begins a new player." : "";
        return new($"The game cannot start without its saved data: {error.Message}{wayOn}", error);
    }

    private static SharedData Opened(SharedData? store) =>
        store ?? throw new InvalidOperationException("The stores are open only while their manager is registered.");
}
