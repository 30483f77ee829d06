namespace Vantrel.Records;

/// <summary>Copies an enemy's master data so that it can be written into another record.</summary>
public static class EnemyMasterData_Extentions
{
    public static EnemyMasterDataGenerator CreateGenerator(this EnemyMasterData data) =>
        (EnemyMasterDataGenerator)BinarizedGeneratorUtility.CreateFromData(data);
}
