using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The picture that shows when a doll uses its skill. It is loaded when someone wants to see it.</summary>
public class SkillCutinIconSpriteComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    private SpriteWidget? mSkillCutinIcon;

    public virtual SpriteWidget? SkillCutinIcon =>
        mSkillCutinIcon ??= new SpriteWidget(
            ResourceManager.Instance.GetDollSkillCutinIcon(_BattleCharacter.GameObjectPrototypeId),
            isAutoRelease: true
        );

    public static BattleCharacterComponent Null(BattleCharacter character) => new Private_Null(character);

    protected override void OnDestroy() => mSkillCutinIcon?.DestroySelf();

    private sealed class Private_Null(BattleCharacter character) : SkillCutinIconSpriteComponent(character)
    {
        public override bool IsNull => true;
        public override SpriteWidget? SkillCutinIcon => null;
    }
}
