using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Turns a battle's set-up, which cannot be changed, into writers that can.</summary>
public static partial class QuestDataChanger
{
    public static QuestBattleInitializeDataGenerator ChangeQuestInitializeData(QuestBattleInitializeData setUp) =>
        (QuestBattleInitializeDataGenerator)Copy(setUp);

    /// <summary>The kind of record that holds an enemy's voices.</summary>
    public static Type VoiceOf(StaticBattleCharacter_EnemyData enemy) =>
        (int)((CharacterId)enemy._CharacterId).CharacterType == (int)QuestBattleManager.EEnemyType.VantrelUser
            ? typeof(VantrelUserEnemyVoiceComponent)
            : typeof(NormalEnemyVoiceComponent);

    private static BinarizedDataGenerator Copy(BinarizedData data)
    {
        // Art parameters and voices do not say what they are. Their skill or enemy does, and is copied just before them.
        BinarizedData? owner = null;
        return BinarizedGeneratorUtility.CreateFromData(
            data,
            part =>
            {
                if (part is SkillData or StaticBattleCharacter_EnemyData)
                    owner = part;
                return VariantOf(part, owner);
            }
        );
    }

    private static Type VariantOf(BinarizedData part, BinarizedData? owner) =>
        (part, owner) switch
        {
            (ArtParameterRawData, SkillData_PlayerSkill) => typeof(ArtParameterRawData_PlayerSkill),
            (ArtParameterRawData, SkillData_Active) => typeof(ArtParameterRawData_Active),
            (ArtParameterRawData, SkillData_Burst) => typeof(ArtParameterRawData_Burst),
            (ArtParameterRawData, SkillData_Passive) => typeof(ArtParameterRawData_Passive),
            (EnemyVoiceBase, StaticBattleCharacter_EnemyData enemy) => VoiceOf(enemy),
            (StaticBattleCharacter_DollData, _) => typeof(StaticBattleCharacter_Doll_QuestData),
            _ => part.GetType(),
        };
}
