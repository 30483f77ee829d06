namespace Vantrel.Records;

/// <summary>The voice of an ordinary enemy.</summary>
public partial class NormalEnemyVoiceComponent
{
    public override NormalEnemyVoiceComponentGenerator CreateGenerator() => new() { VoiceId = VoiceId };
}
