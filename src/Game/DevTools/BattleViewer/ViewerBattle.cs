/*
 * Writes the camera pattern and the entered values into the battle set-up that a request has
 * brought. InitializeBattleData turns the answer into a form that can be changed, edits the first
 * wave and the dolls of the first player entry, and turns it back for the battle. Entries are
 * matched by position, so both lists must keep the order in which their ids were requested. A type
 * goes into the character id and, for enemies, also decides the kind of voice record.
 */
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>What the battle viewer changes in the set-up that the server has built.</summary>
/// <param name="Dolls">Those of the set-up beyond these keep the server's values, as do enemies.</param>
public sealed record ViewerBattle(int Pattern, List<EnteredCharacter> Dolls, List<EnteredCharacter> Enemies)
{
    private const int RowLength = 3;

    public QuestBattleInitializeData InitializeBattleData(QuestBattleInitializeData answer)
    {
        var setUp = QuestDataChanger.ChangeQuestInitializeData(answer);
        var wave = setUp._WaveData[0];
        wave.Pattern = Pattern;
        var dolls = setUp._PlayerData[0]._DollData.Cast<StaticBattleCharacter_Doll_QuestDataGenerator>();
        foreach (var (index, (doll, entered)) in dolls.Zip(Dolls).Index())
            Change(doll, entered, index);
        foreach (var (enemy, entered) in wave._StaticEnemyData.Zip(Enemies))
        {
            // What it turns into goes by its character id, and so has its type.
            foreach (var form in wave.ExtraEnemyData.Where(form => form._CharacterId == enemy._CharacterId))
                ChangeType(form, entered.Type);
            // Must follow the loop above, since it rewrites the id by which the other forms are
            // found.
            Change(enemy, entered);
        }
        return setUp.ToView<QuestBattleInitializeData>();
    }

    private static void Change(StaticBattleCharacter_Doll_QuestDataGenerator doll, EnteredCharacter entered, int index)
    {
        doll.StaticAttackableComponentData.AtkPoint = entered.Attack;
        // This replaces the whole component, so values not named here do not come from the server,
        // whereas the attack is changed in place.
        doll.StaticDamageableComponentData = new() { MaxHp = entered.Hp, DefPoint = entered.Defence };
        doll._CharacterId = WithType(doll._CharacterId, entered.Type);
        // Fills rows of three: index 2 stands at (0, 2), index 3 at (1, 0) and index 4 at (1, 1).
        doll.FormationId = (int)new FormationId(index / RowLength, index % RowLength);
        doll.FriendShipLevel = 0;
        doll.FinalAwakened = 0;
    }

    private static void Change(StaticBattleCharacter_EnemyDataGenerator enemy, EnteredCharacter entered)
    {
        enemy.StaticAttackableComponentData.AtkPoint = entered.Attack;
        enemy.StaticDamageableComponentData = new() { MaxHp = entered.Hp, DefPoint = entered.Defence };
        enemy.Type = entered.Type;
        ChangeType(enemy, entered.Type);
    }

    // The voice record does not say which form it has: the battle reads it by the type.
    private static void ChangeType(StaticBattleCharacter_EnemyDataGenerator enemy, int type)
    {
        enemy._CharacterId = WithType(enemy._CharacterId, type);
        // Converts only when record and type disagree; other records stay as they are. Towards a
        // user the one voice id serves as main and sub, and on the way back only the main id is
        // kept.
        enemy.VoiceComponent = (enemy.VoiceComponent, IsUser: type == (int)QuestBattleManager.EEnemyType.VantrelUser) switch
        {
            (NormalEnemyVoiceComponentGenerator own, IsUser: true) => new VantrelUserEnemyVoiceComponentGenerator
            {
                MainVoiceId = own.VoiceId,
                SubVoiceId = own.VoiceId,
            },
            (VantrelUserEnemyVoiceComponentGenerator own, IsUser: false) => new NormalEnemyVoiceComponentGenerator
            {
                VoiceId = own.MainVoiceId,
            },
            _ => enemy.VoiceComponent,
        };
    }

    /// <summary>
    /// Rebuilds the id from its own team, main and sub ids, so that only the type changes.
    /// </summary>
    private static int WithType(int characterId, int type)
    {
        var id = (CharacterId)characterId;
        return new CharacterId(id.TeamId, id.MainId, id.SubId, (CharacterId.ECharacterType)type).Id;
    }
}
