namespace Vantrel.Media;

/// <summary>The names of the points that every character should have.</summary>
public static class SpecialBoneName
{
    public enum ESpecialBoneName
    {
        Skill = 0,
        HeadUp = 1,
        Spine = 2,
        DamEffect = 3,
        WepWffect = 4,
        Center = 5,
        Damage = 6,
        Goal = 7,
        LeftHand = 8,
    }
}
