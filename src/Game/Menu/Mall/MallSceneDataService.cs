/*
 * Carries the area and action at which the mall is to open, by way of the runtime store of
 * SharedDataManager. A new service reads the stored entry, or starts at the top when there is
 * none. RegistParam fills in the entry held here, and Save hands it to the store.
 */
using GameEngine.SharedData;

namespace Menu;

/// <summary>Hands the mall where it is to open.</summary>
public class MallSceneDataService : IService
{
    public MallSceneData sceneData { get; set; } = Store.Get(SharedDataKey.MallSceneData, new MallSceneData());

    private static SharedData Store => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    public void RegistParam(MallType mallType, MallActionType action)
    {
        sceneData.mallType = mallType;
        sceneData.mallActionType = action;
    }

    public void Save() => Store.Set(SharedDataKey.MallSceneData, sceneData);

    /// <summary>
    /// Puts a default entry in place of the held one; the store learns of it by a following Save.
    /// </summary>
    public void Clear() => sceneData = new MallSceneData();
}

/// <summary>An area of the mall, and what is to be open in it.</summary>
public class MallSceneData
{
    public MallType mallType = MallType.top;
    public MallActionType mallActionType = MallActionType.mallTop;
}

public enum MallType
{
    top = -1,
    exchange = 0,
    shop = 1,
    salon = 2,
    kivethOffer = 3,
}

public enum MallActionType
{
    mallTop = 0,
    exchangeTop = 1000,
    exchangeAstroPopup = 1001,
    exchangeArchivePopup = 1002,
    shopTop = 2000,
    shopPurchasePopup = 2001,
    shopItemPopup = 2002,
    salonTop = 3000,
    salonTopsProductionPopup = 3001,
    salonBottomsProductionPopup = 3002,
}
