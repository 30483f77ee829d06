using System.Collections;
using GameEngine.SharedData;
using Vantrel.Assets;
using Vantrel.Battle.Gvg.Gui;
using Vantrel.Media;
using Vantrel.Net;

namespace Vantrel.Battle.Gvg;

/// <summary>Tells the scene of a guild battle which of the server's battles to enter.</summary>
public class GvgSharedData
{
    public int serverID { get; set; }
}

/// <summary>
/// Runs the scene of a guild battle: it makes the battle, tells it of pauses, and tears it down when the scene is left.
/// </summary>
public class GvgBattleSceneManager : VantrelSceneManager
{
    [Menu.SceneEntry(Menu.ESceneCategory.Battle, "Hud_GvgMain.swf", "ChatFooter.swf", "Hud_ArtEffect3D.swf", "Hud_GvgEffect.swf")]
    public const string SceneName = "SceneGvgBattle";

    private bool mIsTriggeredDestroy;
    private bool mIsDestroyed;
    private bool mIsChangeGraphicQuality;

    private static Vantrel.Common.CommonUtility Graphics => Vantrel.Common.CommonUtility.Instance;

    public static void Enter(int serverId)
    {
        ServiceLocator
            .Require<SharedDataManager>()
            .RuntimeData.Set(SharedDataKey.StageInitializeData2, new GvgSharedData { serverID = serverId });
        Menu.CommonUtility.StartPreloadChangeScene(SceneName, true, ELoadingEffectType.Type0);
    }

    /// <summary>The cut scenes switch these on when they need them.</summary>
    public override void OnLoaded()
    {
        Camera.Main?.Object.Add(new ScreenEffect_CutIn { Enabled = false });
        Camera.Main?.Object.Add(new MotionBlur { Enabled = false, BlurAmount = 0.8f });
    }

    /// <summary>A battle that the server has refused can only be left once its scene stands.</summary>
    public override bool IsLoadingFinished() => GvgBattleManager.Instance is { IsInitialized: true } or { IsAbandoned: true };

    public override bool IsUnloadingFinished()
    {
        BeginDestroy();
        return mIsDestroyed;
    }

    // Twenty avatars are too much for the middle quality.
    protected override void Wake()
    {
        mIsChangeGraphicQuality = Graphics.GraphicQuality == GameConfig.GraphicQualityType.Middle;
        if (mIsChangeGraphicQuality)
            SetQuality(GameConfig.GraphicQualityType.Low, isResetPostEffect: true);
        base.Wake();
    }

    protected override void OnStart()
    {
        ResourceManager.Instance.SetResourceCategory((int)EResourceCategory.GvgBattle);
        GvgBattleManager.CreateInstance(new GvgScreen()).SpawnPointList = Get<GvgSpawnPointList>();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            GvgBattleManager.Instance?.OnApplicationPause();
        else
            GvgBattleManager.Instance?.OnApplicationResume();
    }

    protected override void OnQuit()
    {
        mIsTriggeredDestroy = true;
        GvgBattleManager.Instance?.OnApplicationQuit();
        ServiceLocator.Get<WebSocketClient>()?.Close();
    }

    protected override void OnDestroyInternal() => BeginDestroy();

    private static void SetQuality(GameConfig.GraphicQualityType quality, bool isResetPostEffect)
    {
        Graphics.SetGraphicQuality(quality, isResetPostEffect, isResetShaderLOD: true);
        ServiceLocator.Get<GameObjectCacheService>()?.UpdateShaderLOD();
    }

    private void BeginDestroy()
    {
        if (!mIsTriggeredDestroy && GameManager.Instance.Exists())
            GameManager.Instance.StartRoutine(DestroyAsync());
        mIsTriggeredDestroy = true;
    }

    private IEnumerator DestroyAsync()
    {
        yield return GvgBattleManager.DestroyInstance();
        ResourceManager.Instance.DestroyResourceCategory((int)EResourceCategory.GvgBattle);
        if (mIsChangeGraphicQuality)
            SetQuality(GameConfig.GraphicQualityType.Middle, isResetPostEffect: false);
        mIsDestroyed = true;
    }
}
