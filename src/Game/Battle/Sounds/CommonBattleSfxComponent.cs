namespace Vantrel.Battle;

/// <summary>Plays the sounds of a battle that belong to no character.</summary>
public class CommonBattleSfxComponent : BattleSoundEffectComponent
{
    /// <summary>Names the sheet of the sounds.</summary>
    [Authored]
    public int CommonActorId;

    protected override void Wake()
    {
        ActorId = CommonActorId;
        CharacterId = GetHashCode();
    }
}
