using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The arrows that tell how a doll's force fares against that of the player's target.</summary>
internal static class ForceMarks
{
    private static readonly (int Relation, string Clip)[] sMarks =
    [
        (DamageType.Up, "mcAtriUP"),
        (DamageType.HighUp, "mcAtriHighUP"),
        (DamageType.Down, "mcAtriDOWN"),
        (DamageType.HighDown, "mcAtriHighDOWN"),
    ];

    /// <summary>Shows the one of a widget's four arrows that fits, or none.</summary>
    public static void ShowForceMark(this Widget owner, BattleCharacter? doll)
    {
        int relation =
            doll != null && LocalSide.Aim.UncheckedTarget is { } target
                ? DamageType.GetDamageType(doll.ForceType, target.ForceType)
                : DamageType.Normal;
        foreach (var mark in sMarks)
            owner.SetVisible(mark.Clip, mark.Relation == relation);
    }
}
