namespace Vantrel.Battle;

/// <summary>Runs what the computer decides. Who comes or goes meanwhile counts from the next frame on.</summary>
public class AiManager : IService
{
    private readonly List<Ai> mAiList = [];
    private readonly List<Ai> mInsertList = [];
    private readonly List<Ai> mReduceList = [];

    public void OnRegisteredByServiceLocator() => BattleManager.Instance.OnUpdateCallback += Update;

    public void OnUnregisteredByServiceLocator() => BattleManager.Instance.OnUpdateCallback -= Update;

    public void RegisterAi(Ai ai) => mInsertList.Add(ai);

    public void UnregisterAi(Ai ai)
    {
        mInsertList.Remove(ai);
        mReduceList.Add(ai);
    }

    public void Update()
    {
        // Those that leave go first, so that one which was registered again after its leave stays.
        foreach (var ai in mReduceList)
            mAiList.Remove(ai);
        mReduceList.Clear();
        mAiList.AddRange(mInsertList);
        mInsertList.Clear();
        foreach (var ai in mAiList)
            ai.Update();
    }
}
