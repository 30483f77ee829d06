using GameEngine.SharedData;
using Vantrel.Assets;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

/// <summary>The moments that the scripts of a burst tell of.</summary>
public enum ECallbackHashId
{
    /// <summary>The picture is white, and the field can come back unseen.</summary>
    WhiteOut = 20,
}

/// <summary>Plays a doll's burst, and then what it does to her own side.</summary>
public class BurstCutSceneScriptPlayer(BurstCutSceneScriptPlayer.InitialData initialData)
{
    private readonly BurstStage mStage = new(initialData.ResultData);
    private bool mIsDropped;

    public Action? OnScriptCompletedCallback;

    private BattleCharacter Attacker => initialData.ResultData.Attacker;

    public void Execute()
    {
        if (!BattleScene.IsShown)
        {
            Run([]);
            return;
        }
        // The doll and the camera man must begin in the same frame, so the scene waits for his moves too.
        ResourceManager.Instance.GetCameramanAnimatorController(Attacker.GameObjectPrototypeId, LoadWeapons);
    }

    private void LoadWeapons(AnimatorController? moves)
    {
        ResourceManager.Instance.CreateWeaponAsync(
            Attacker.GameObjectPrototypeId,
            null,
            Begin,
            GameConfig.AnimatorType.Battle,
            0
        );

        void Begin(SceneObject?[]? made)
        {
            SceneObject[] weapons = [.. made?.OfType<SceneObject>() ?? []];
            if (mIsDropped)
            {
                Destroy(weapons);
                return;
            }
            if (moves != null)
                BattleManager.Instance.InitializeCameraMan(moves, (int)ECharacterAnimationState.BurstAttack);
            Run(weapons);
        }
    }

    /// <summary>A burst that has not begun yet never will.</summary>
    public void Drop() => mIsDropped = true;

    private static void Destroy(SceneObject[] weapons)
    {
        foreach (var weapon in weapons)
        {
            if (weapon.Exists())
                weapon.Transform.SetParent(null);
            ResourceManager.Instance.DestroyGameObject(weapon);
        }
    }

    private void Run(SceneObject[] weapons)
    {
        initialData.OnStartAction();
        mStage.Open();
        // The others stand left and right of the first in turn. Words about those on the right would lie on the doll's head.
        foreach (var (i, target) in mStage.Targets.Index())
            initialData.ResultData.DefenderResultDataList.GetValueOrDefault(target)?.IsOneOfCrowd = i > 0 && i % 2 == 0;
        var script = new ScriptName("Burst", Attacker.GameObjectPrototypeId);
        var scene = mStage
            .CreateScene(script)
            .Shares(null, SharedDataKey.DollRarity, (Attacker as BattleCharacter_Doll)?.Rarity ?? 0)
            .Shares(null, SharedDataKey.BurstDollId, Attacker.GameObjectPrototypeId)
            .Calls(Type_Camera, Type_Camera | (int)ECallbackHashId.WhiteOut, OnPreFinishCalled)
            .CleansUp(() => Destroy(weapons));
        var second = script with { Index = 1 };
        if (second.ExistsFor(Type_Controller))
            scene.Cast(Type_Controller | 1, second);
        foreach (var (i, weapon) in weapons.Index())
        {
            weapon.Transform.SetParent(Attacker.transform, keepWorld: false);
            scene.Cast(Type_Weapon | i, script with { Index = i }, weapon);
        }
        scene.Play(() => ArtEffectCutSceneScriptPlayer.ShowAttackerSide(initialData.ResultData, OnScriptCompleted));
        mStage.Targets.ForEach(Staging.RunSPReaction);
    }

    private void OnPreFinishCalled()
    {
        mStage.Close();
        initialData.OnFinishedAction();
    }

    private void OnScriptCompleted()
    {
        OnScriptCompletedCallback?.Invoke();
        mStage.Targets.ForEach(Staging.RunBackCutscene);
    }

    /// <summary>The burst, and what is to be done just before its scene and at its white-out.</summary>
    public record InitialData(
        Skill_Burst Skill,
        CombatResultData_SkillBurst ResultData,
        Action OnStartAction,
        Action OnFinishedAction
    );
}
