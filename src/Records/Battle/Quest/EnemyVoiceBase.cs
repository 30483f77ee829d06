namespace Vantrel.Records;

/// <summary>An enemy's voices before it is known which kind of enemy speaks them.</summary>
public partial class EnemyVoiceBase
{
    /// <summary>A writer of the same voices; the record must be seen as its own kind for that.</summary>
    public virtual EnemyVoiceBaseGenerator CreateGenerator() =>
        throw new NotImplementedException(
            "An enemy's voices are copied as NormalEnemyVoiceComponent or VantrelUserEnemyVoiceComponent."
        );
}
