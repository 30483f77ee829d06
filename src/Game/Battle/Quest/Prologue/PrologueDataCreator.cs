/*
 * Requests the set-up of one of three fixed battles, prepares the quest with it and then calls the
 * caller back. The second battle is changed on the way: its last doll is taken out and kept in a
 * per-game slot, from which GetSpecialDollData hands her out. That method therefore throws until
 * the second battle has been prepared. When the request fails, the error popup takes over.
 */
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Fetches the set-ups of the prologue's three battles and hands them to the battle's scene.</summary>
public static class PrologueDataCreator
{
    public const int FirstBattle = 700010100;
    public const int SecondBattle = 700010200;
    public const int ThirdBattle = 700010300;

    private const int RowLength = 3;

    /// <summary>
    /// Null until the second battle is prepared; each further preparation replaces the doll.
    /// </summary>
    private static readonly PerGame<StaticBattleCharacter_Doll_QuestDataGenerator?> sSpecialDoll = new();

    public static void CreatePrologue1BattleData(Action finishCallback) => Create(FirstBattle, finishCallback);

    public static void CreatePrologue2BattleData(Action finishCallback) => Create(SecondBattle, finishCallback);

    public static void CreatePrologue3BattleData(Action finishCallback) => Create(ThirdBattle, finishCallback);

    /// <summary>Holds the last doll back for her entrance, and lines the others up anew.</summary>
    public static QuestBattleInitializeData FlushQuestBattleInitializeData(QuestBattleInitializeData setUp)
    {
        var copy = QuestDataChanger.ChangeQuestInitializeData(setUp);
        // The pattern asks for a first player with at least one doll, and takes hold of both the
        // list and its last entry.
        if (copy._PlayerData is not [{ _DollData: [.., StaticBattleCharacter_Doll_QuestDataGenerator last] dolls }, ..])
            throw new InvalidDataException("The second battle of the prologue has no doll.");
        sSpecialDoll.Value = last;
        // She has to leave before the places are dealt out, so that the others are numbered
        // without her and the pattern is chosen for their count alone.
        dolls.Remove(last);
        last.FormationId = 0;
        // Fills rows of three in list order: index 4 gives row 4 / 3 = 1 and place 4 % 3 = 1.
        foreach (var (index, doll) in dolls.Cast<StaticBattleCharacter_Doll_QuestDataGenerator>().Index())
            doll.FormationId = (int)new FormationId(index / RowLength, index % RowLength);
        copy._PlayerData[0].PositionPatternId = DollPlaces.PatternFor(dolls.Count);
        return copy.ToView<QuestBattleInitializeData>();
    }

    /// <summary>The doll who was held back from the second battle.</summary>
    public static StaticBattleCharacter_Doll_QuestData GetSpecialDollData() =>
        sSpecialDoll.Value?.ToView<StaticBattleCharacter_Doll_QuestData>()
        ?? throw new InvalidOperationException("The second battle of the prologue has not been prepared.");

    private static void Create(int storyId, Action finishCallback) =>
        Calls.GetInitializeData.Send(
            new() { StoryId = storyId },
            setUp =>
            {
                // Comes before the callback, so that the caller finds the battle prepared when it
                // goes on.
                QuestEntry.Prepare(storyId == SecondBattle ? FlushQuestBattleInitializeData(setUp) : setUp);
                finishCallback();
            },
            ErrorPopup.GotoTop
        );
}
