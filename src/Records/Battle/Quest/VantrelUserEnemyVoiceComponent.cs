namespace Vantrel.Records;

/// <summary>The voices of an enemy that is a user with a doll.</summary>
public partial class VantrelUserEnemyVoiceComponent
{
    public override VantrelUserEnemyVoiceComponentGenerator CreateGenerator() =>
        new() { MainVoiceId = MainVoiceId, SubVoiceId = SubVoiceId };
}
