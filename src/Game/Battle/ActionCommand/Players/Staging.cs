using Vantrel.Cutscene;

namespace Vantrel.Battle.ActionCommand;

/// <summary>What commands do to characters before and after their scenes.</summary>
public static class Staging
{
    public static bool IsDead(this BattleCharacter character) => character.GetComponent<DamageableComponent>().IsDead;

    /// <summary>While a character is being attacked, its death waits.</summary>
    public static void BeginBeingAttacked(this BattleCharacter character) =>
        character.GetComponent<DamageableComponent>().IsBeingAttacked.PushValue(true);

    public static void EndBeingAttacked(this BattleCharacter character) =>
        character.GetComponent<DamageableComponent>().IsBeingAttacked.PopValue();

    public static void BeginBeingAttacked(this CombatResultData_SkillBurst result) =>
        result.DamageResultDataList.ForEach(hit => hit.Target.BeginBeingAttacked());

    public static void EndBeingAttacked(this CombatResultData_SkillBurst result) =>
        result.DamageResultDataList.ForEach(hit => hit.Target.EndBeingAttacked());

    public static void HideWidget(this BattleCharacter character) =>
        character.GetComponent<CharacterInfoComponent>().IsWidgetEnable.PushValue(false);

    public static void RestoreWidget(this BattleCharacter character) =>
        character.GetComponent<CharacterInfoComponent>().IsWidgetEnable.PopValue();

    /// <summary>Says what a character and its player are doing.</summary>
    public static void SetAnimatorStateWithOwner(this BattleCharacter character, ECharacterAnimationState state)
    {
        character.CurrentAnimatorState = state;
        character.OwnerOrSelf.CurrentAnimatorState = state;
    }

    /// <summary>Puts a character back where it stands between actions.</summary>
    public static void SetDefaultTransform(this BattleCharacter character)
    {
        if (!BattleScene.IsShown || character.transform is not { } model)
            return;
        var place = BattleManager.Instance.GetDefaultCharacterTRS(
            character._CharacterId,
            character.GetComponent<FormationComponent>()._FormationId,
            0
        );
        model.SetParent(null);
        model.Position = place.Position;
        model.Rotation = Rotations.Euler(place.Rotation);
    }

    /// <summary>Some characters answer an attack in a way of their own, beside its scene.</summary>
    public static void RunSPReaction(this BattleCharacter defender) => React(defender, 0);

    /// <summary>Ends that answer, for one who still stands.</summary>
    public static void RunBackCutscene(this BattleCharacter defender)
    {
        if (defender.GetComponent<CharacterEnableComponent>().IsEnable)
            React(defender, 1);
    }

    private static void React(BattleCharacter defender, int index)
    {
        var script = new ScriptName("SPReaction", defender.GameObjectPrototypeId, Digits: 1);
        if (script.ExistsFor(CutSceneScriptId.Type_Controller))
            new BattleScene(script).Cast(CutSceneScriptId.Type_Defender, script with { Index = index }, defender).Play();
    }

    /// <summary>A model stays see-through after it has faded.</summary>
    public static void MakeSolid(this BattleCharacter character)
    {
        if (!BattleScene.IsShown || !character.gameObject.Exists())
            return;
        foreach (var renderer in character.gameObject.GetAllInChildren<SkinnedMeshRenderer>())
            Vantrel.Common.CommonUtility.Instance.SetBlendModeForCharacter(renderer, Material.Opaque, 1);
    }
}
