/*
 * Takes an icon portrait of a player from his scene object as soon as the component is built, and
 * keeps the sprite until the component is destroyed. The constructor stills the animator and hands
 * the model to the thumbnail renderer, whose finish callback brings back the animator and the
 * visibility. GvgChatlogManager reads the sprite from here.
 */
using Vantrel.Assets;
using Vantrel.Media;

namespace Vantrel.Battle.Gvg;

/// <summary>A portrait of a player, drawn from his own model.</summary>
public class Player3dThumbSpriteComponent : BattleCharacterComponent, INullComponent
{
    public Player3dThumbSpriteComponent(BattleCharacter player, Action? onFinished)
        : base(player)
    {
        var feeder = player.Body.Get<CharacterAnimatorController>();
        // The flag must be read before it is cleared below, because Finish puts this value back.
        bool wasFeeding = feeder?.IsEnableToChangeParameter ?? false;
        feeder?.ResetParameter();
        feeder?.IsEnableToChangeParameter = false;

        // Lists know their portraits by user ids, and none of those is negative.
        int key = int.MinValue + (ushort)player._CharacterId.Id;
        // The cast keeps the low 16 bits of the id, so keys run from -2147483648 to -2147418113;
        // id 5 gives -2147483643.
        Player3dThumb = ServiceLocator
            .Require<ThumbnailRenderer>()
            .CreateSprite(key, player.gameObject, ThumbnailRenderer.Type.Icon, Finish, _ => { }, _ => player.SetVisible(false));

        void Finish()
        {
            player.SetVisible(true);
            feeder?.IsEnableToChangeParameter = wasFeeding;
            onFinished?.Invoke();
        }
    }

    public Sprite? Player3dThumb { get; private set; }

    public static BattleCharacterComponent Null(BattleCharacter character) => new Private_Null(character);

    protected override void OnDestroy()
    {
        ResourceManager.Instance.UnloadSimpleObject(Player3dThumb);
        Player3dThumb = null;
    }

    private sealed class Private_Null(BattleCharacter character) : Player3dThumbSpriteComponent(character, null)
    {
        public override bool IsNull => true;
    }
}
