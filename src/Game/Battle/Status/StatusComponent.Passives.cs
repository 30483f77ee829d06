/*
 * Turns the arts of the character's passive skills into static status effects through
 * AddStatusEffectInternal, then runs two hooks that can rely on all those effects being in place.
 */
namespace Vantrel.Battle;

public partial class StatusComponent
{
    /// <summary>Puts the effects of the character's passive skills on it, once it has all its components.</summary>
    public void InitializePassiveSkill()
    {
        if (StaticStatusData == null)
            return;
        for (int i = 0; i < StaticStatusData.SkillDataListCount; i++)
            InitializePassiveArt(PassiveSkillCreator.Create(StaticStatusData.GetSkillData(i)));
        OnInitializedPassiveSkillForConditional();
        OnInitializedPassiveSkill();
    }

    protected virtual void OnInitializedPassiveSkill() { }

    private void InitializePassiveArt(Skill_Passive skill)
    {
        for (int i = 0; i < skill.ArtCount; i++)
        {
            var art = skill.GetArt(i);
            var id = ArtEffectIdCreator.Create(art.VerbCode, art.EffectCode);
            var effect = ArtEffectInfo.CreateStatusEffect(id, art.GetEffectValueList(), EEnableType.Static, 0);
            if (effect == null)
                continue;
            // Registers a conditional rule before its target type is set below. That works because
            // registering looks at the HP at most; targets are picked only when the rule is
            // invoked.
            AddStatusEffectInternal(effect);
            if (effect is StatusEffect_InvokeOnConditionBase conditional)
                conditional._TargetTypeId = art.TargetTypeId;
        }
    }
}
