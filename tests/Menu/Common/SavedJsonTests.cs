/*
 * Guards the JSON format of saved data, since saves already written must stay readable: each
 * sample is read into its type and written again, and the text must come out unchanged.
 */
using Menu;

namespace Vantrel.Tests.Menu;

public sealed class SavedJsonTests
{
    [Fact]
    public void WhatPlayersHaveSavedReadsAndWritesTheSame()
    {
        Keeps<QuestSceneData>(
            """{"sceneName":"MenuQuest","questType":2,"islandId":-1,"placeId":3,"jsonStrParam":"{\u0022dollId\u0022:7}"}"""
        );
        Keeps<QuestSceneParamMain>(
            """{"clearedAreaId":1,"clearedIslandId":2,"clearedPlaceId":3,"clearedAreaName":"\u5CF6","nextAreaId":-1,"nextIslandId":5,"nextPlaceId":6,"nextAreaName":"","IsNewLocationReleased":1}"""
        );
        Keeps<QuestSceneParamDoll>("""{"dollId":7,"isAllClear":true,"isLastQuest":false}""");
        Keeps<QuestSceneParamMemory>("""{"chapterId":4}""");
        Keeps<QuestSceneParamWeek>("""{"WeekType":-1}""");
        Keeps<EventCommonData>("""{"eventId":4,"sceneName":"EventRelease"}""");
        Keeps<ListSettings<int, int>>("""{"keys":[1],"values":[2]}""");
        // A null list stays null instead of becoming empty, and floats keep their short form.
        Keeps<ListSettings<int, float>>("""{"keys":null,"values":[0.1,1E+20]}""");
        Keeps<ListSettings<int, RefineValueBundle>>("""{"keys":[1],"values":[{"AWAKE_VALUE":2,"RARITY_VALUE":3}]}""");
        // An unknown name is skipped, and a missing islandId reads as -1, not 0.
        Assert.Equal(-1, SavedJson.Read<QuestSceneData>("""{"gone":1,"placeId":3}""").islandId);
    }

    /// <summary>
    /// Compares whole texts, so field order, escapes and number format all count.
    /// </summary>
    private static void Keeps<T>(string text)
        where T : new() => Assert.Equal(text, SavedJson.Write(SavedJson.Read<T>(text)));
}
