namespace Vantrel.Battle.Quest;

/// <summary>The camera of a quest battle.</summary>
public class BattleCharacter_Camera_Quest : BattleCharacter_Camera
{
    public override void ResetTransform() { }
}
