using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The picture that stands for a character among the drives. It is loaded when someone wants to see it.</summary>
public class DriveIconSpriteComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    private SpriteWidget? mDriveIcon;

    public virtual SpriteWidget? DriveIcon =>
        mDriveIcon ??= new SpriteWidget(
            ResourceManager.Instance.GetDriveIcon(_BattleCharacter.GameObjectPrototypeId),
            isAutoRelease: true
        );

    public static BattleCharacterComponent Null(BattleCharacter character) => new Private_Null(character);

    protected override void OnDestroy() => mDriveIcon?.DestroySelf();

    private sealed class Private_Null(BattleCharacter character) : DriveIconSpriteComponent(character)
    {
        public override bool IsNull => true;
        public override SpriteWidget? DriveIcon => null;
    }
}
