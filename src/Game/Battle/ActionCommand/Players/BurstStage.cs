using GameEngine.SharedData;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

/// <summary>The bare stage of a burst or the player's skill: no field, and nobody but the attacker and its targets.</summary>
internal sealed class BurstStage(CombatResultData_SkillBurst result)
{
    /// <summary>The index of a camera's script that does not wait for blows.</summary>
    private const int NobodyHit = 1;

    private readonly BattleManager mBattle = BattleManager.Instance;
    private readonly List<(BattleCharacter Character, bool WasVisible)> mObjectActivityList = [];
    private readonly ECharacterAnimationState mBackupState = result.Attacker.CurrentAnimatorState;
    private StoredTransformInformation? mCamera;

    /// <summary>Those who are hit, then those who only get an effect.</summary>
    public List<BattleCharacter> Targets { get; } =
    [.. result.DamageResultDataList.Select(hit => hit.Target).Union(result.DefenderResultDataList.Keys)];

    /// <summary>The scene with the cast that all of them have.</summary>
    public BattleScene CreateScene(ScriptName script)
    {
        var camera = Targets.Count > 0 ? script : (script with { Index = NobodyHit }).Or(script, Type_Camera);
        var scene = new BattleScene(script)
            .Cast(Type_Attacker, script, result.Attacker)
            .Shares(Type_Attacker, SharedDataKey.DamageResultDataList, result.DamageResultDataList)
            .CastCamera(camera)
            .Cast(Type_CameraMan, script, mBattle._CameramanObject)
            .Shares(Type_Camera, SharedDataKey.TotalDamage, result.DamageResultDataList.Sum(hit => hit.Damage))
            .CleansUp(TakeDown);
        foreach (var (i, target) in Targets.Index())
        {
            var arts = result.DefenderResultDataList.GetValueOrDefault(target);
            IDamageResultData shown =
                i < result.DamageResultDataList.Count ? result.DamageResultDataList[i] : result.GetDefenderResultData(target);
            scene
                .Cast(Type_Defender | i, script with { Index = i }, target)
                .Shows(Type_Defender | i, [shown], arts == null ? [] : [arts]);
        }
        return scene;
    }

    public void Open()
    {
        if (!BattleScene.IsShown)
            return;
        // What the last action has left would hang on whoever comes onto the stage.
        mBattle.EndPlayingParticles();
        BuffEffect3dIcon.ClearAll();
        mCamera = StoredTransformInformation.Of(Camera.Main?.Transform);
        result.Attacker.CurrentAnimatorState = ECharacterAnimationState.BurstAttack;
        foreach (var character in ServiceLocator.Require<TargetFilterBase>().GetCharacterList())
        {
            mObjectActivityList.Add((character, character.IsVisible));
            bool isOnStage = character == result.Attacker || Targets.Contains(character);
            character.SetVisible(isOnStage || character == mBattle.CameraCharacter);
            character.GetComponent<CharacterInfoComponent>().IsVisible = isOnStage && character != result.Attacker;
            if (isOnStage)
            {
                character.Body.Transform.Position = Vector3.Zero;
                character.Body.Transform.Rotation = Quaternion.Identity;
            }
        }
        Surroundings.HasFog = false;
        mBattle.FieldVisibility = false;
    }

    public void Close()
    {
        if (!BattleScene.IsShown)
            return;
        TakeDown();
        mBattle.ResetCameraMan();
        mBattle.FieldVisibility = true;
        foreach (var (character, wasVisible) in mObjectActivityList)
        {
            character.SetVisible(wasVisible);
            character.GetComponent<CharacterInfoComponent>().IsVisible = true;
        }
        result.Attacker.CurrentAnimatorState = mBackupState;
    }

    // The camera and the air outlive the battle.
    private void TakeDown()
    {
        mCamera?.Restore();
        mCamera = null;
        Surroundings.HasFog = true;
    }
}
