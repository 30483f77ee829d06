/*
 * Reads and writes the player's guild battle settings in the shared save data, under one integer
 * key per setting. Nothing is cached, so each getter reports what is stored at that moment, and a
 * missing entry falls back to zero. The setters end in Store, which writes the value and flushes
 * it. Where a setting has a callback, it is raised after the store, so a listener that reads the
 * property back sees the new value.
 */
using GameEngine.SharedData;

namespace Vantrel.Battle.Gvg;

/// <summary>The player's own settings for guild battles. Each is on the disk as soon as it is set.</summary>
public class GvgOption
{
    private const float NormalSpeed = 1;
    private const float HighSpeed = 2;

    public Action<ESelectTargetType>? OnSelectTargetTypeChangedCallback;
    public Action<int>? OnCameraViewIndexChangedCallback;
    public Action<bool>? OnIsDisplayMiniCutinChangedCallback;
    public Action<bool>? OnIsEnableBattleAutoChangedCallback;
    public Action<bool>? OnIsEnableBattleHighSpeedChangedCallback;

    public enum ESelectTargetType
    {
        Auto = 0,
        Manual = 1,
    }

    public ESelectTargetType SelectTargetType
    {
        get => (ESelectTargetType)SaveData.Get(SharedDataKey.SelectTargetType, 0);
        set
        {
            // An unchanged value returns early, so it causes neither a write nor a callback.
            if (value == SelectTargetType)
                return;
            Store(SharedDataKey.SelectTargetType, (int)value);
            OnSelectTargetTypeChangedCallback?.Invoke(value);
        }
    }

    public bool IsManualTarget => SelectTargetType == ESelectTargetType.Manual;

    public int CameraViewIndex
    {
        get => SaveData.Get(SharedDataKey.CameraViewIndex, 0);
        set
        {
            // Nothing is compared here, so setting the same index again writes and notifies again.
            Store(SharedDataKey.CameraViewIndex, value);
            OnCameraViewIndexChangedCallback?.Invoke(value);
        }
    }

    public bool IsDisplayOnomatopoeia
    {
        get => IsOn(SharedDataKey.IsEnableOnomatopoeia);
        set => Switch(SharedDataKey.IsEnableOnomatopoeia, value);
    }

    public bool IsDisplayMiniCutin
    {
        get => IsOn(SharedDataKey.IsEnableMiniCutin);
        set
        {
            Switch(SharedDataKey.IsEnableMiniCutin, value);
            OnIsDisplayMiniCutinChangedCallback?.Invoke(value);
        }
    }

    public bool IsEnableBattleAuto
    {
        get => IsOn(SharedDataKey.GvgIsAutoEnable);
        set
        {
            if (value == IsEnableBattleAuto)
                return;
            Switch(SharedDataKey.GvgIsAutoEnable, value);
            // Storing alone does not affect the running battle; this command carries the switch to
            // the local player.
            LocalSide.SystemCommands.SetLocalPlayerAutoEnable(value);
            OnIsEnableBattleAutoChangedCallback?.Invoke(value);
        }
    }

    public bool IsEnableBattleHighSpeed
    {
        // A missing entry reads as 0, which is not above 1, so high speed starts off. After that 2
        // reads as on and 1 as off.
        get => SaveData.Get(SharedDataKey.DuelSpeed, 0f) > NormalSpeed;
        set
        {
            if (value == IsEnableBattleHighSpeed)
                return;
            float speed = value ? HighSpeed : NormalSpeed;
            Store(SharedDataKey.DuelSpeed, speed);
            LocalSide.SystemCommands.SetGlobalTimeScale(speed);
            OnIsEnableBattleHighSpeedChangedCallback?.Invoke(value);
        }
    }

    public bool IsResumeOnRecoveryCompleted
    {
        get => IsOn(SharedDataKey.IsResumeOnRecoveryCompleted);
        set => Switch(SharedDataKey.IsResumeOnRecoveryCompleted, value);
    }

    private static SharedData SaveData => ServiceLocator.Require<SharedDataManager>().SaveData;

    /// <summary>
    /// Flags are stored as integers: 0 or a missing entry is off, and another number is on.
    /// </summary>
    internal static bool IsOn(int key) => SaveData.Get(key, 0) != 0;

    internal static void Switch(int key, bool isOn) => Store(key, isOn ? 1 : 0);

    private static void Store<T>(int key, T value)
    {
        SaveData.Set(key, value);
        SaveData.Flush();
    }
}
