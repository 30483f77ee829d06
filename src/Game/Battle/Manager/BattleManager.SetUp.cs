using System.Collections;
using Vantrel.Records;

namespace Vantrel.Battle;

public partial class BattleManager
{
    /// <summary>The frames between the making of the battle's screen and the battle's start.</summary>
    public abstract int DelayUIInitializeFrame { get; }

    public void InitializeSystem() => OnInitializeSystem();

    /// <summary>Reads the battle's set-up. Only the first call does anything.</summary>
    public void InitializeStaticData(object data)
    {
        if (mIsInitializedStaticData)
            return;
        OnInitializeStaticData(data);
        mIsInitializedStaticData = true;
    }

    /// <summary>
    /// Takes up the state of a battle that had begun already, if there is one. Only the first call does anything.
    /// </summary>
    public void InitializeDynamicData(object? data)
    {
        if (mIsInitializedDynamicData)
            return;
        mIsInitializedDynamicData = true;
        OnInitializeDynamicData(data);
        CameraCharacter = CreateBattleCharacter<BattleCharacter_Camera>(null, null);
    }

    public void InitializeGui()
    {
        if (OnCreateBattleGui() is { } gui)
        {
            ServiceLocator.RegisterService(gui);
            gui.Initialize();
        }
        VantrelAsyncUtility.RunAsyncTask_Coroutine(Initialize_Internal());
    }

    public abstract ArtData GetArtData(int id);

    public abstract T GetSkillData<T>(int id)
        where T : SkillData, new();

    public abstract TRS GetDefaultCharacterTRS(CharacterId characterId, FormationId formationId, int patternId);

    public abstract TRS GetDefaultCameraTRS();

    protected abstract void OnInitializeSystem();

    protected abstract void OnInitializeStaticData(object data);

    protected abstract void OnInitializeDynamicData(object? data);

    /// <summary>None for a battle that nobody watches.</summary>
    protected virtual BattleGui? OnCreateBattleGui() => null;

    private IEnumerator Initialize_Internal()
    {
        for (int frame = 0; frame < DelayUIInitializeFrame; frame++)
            yield return null;
        IsInitialized = true;
    }
}
