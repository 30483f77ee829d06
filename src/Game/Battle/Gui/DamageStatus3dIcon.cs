namespace Vantrel.Battle;

/// <summary>The number, or the mark of a miss, that rises from a character. A battle without a screen shows none.</summary>
public class DamageStatus3dIcon
{
    public static DamageStatus3dIcon Create() => new();

    public static void PlayMiss(Transform? point) { }
    public static void PlayAvoid(Transform? point) { }

    public void Play(int damage, Transform? point, EGuiDamageEffectType type, Vector3 offset, Vector2 scale) { }
}
