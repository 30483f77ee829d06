using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Puts the characters of each turn into the slots of the stage.</summary>
public sealed class AdvCharacterController(AdvCharacterRootWidget root)
{
    /// <summary>The places that each bit of an arrow points at, from the highest bit down: from left to right.</summary>
    public static readonly int[][] FrameArrowPositionIdList =
    [
        [16],
        [17],
        [18, 2],
        [1],
        [0],
    ];

    /// <summary>Characters never hold a turn back.</summary>
    public bool IsFinished => true;

    public static bool IsPinoTexture(int textureId) => textureId is >= 1001 and <= 1999;

    public static bool IsHumanTexture(int textureId) => textureId is >= 3001 and <= 3999 or >= 5001 and <= 5999;

    public static bool IsEnemyTexture(int textureId) => textureId >= 7000;

    public static bool IsOtherTexture(int textureId) => IsHumanTexture(textureId) || IsEnemyTexture(textureId);

    /// <summary>How many dolls have the stage to themselves; 0 where a person or an enemy is on it.</summary>
    public static int CountDollsAlone(AdvTurnData turnData) =>
        turnData.CharacterList.Any(entry => IsOtherTexture(entry.TextureId))
            ? 0
            : turnData.CharacterList.Count(entry => IsPinoTexture(entry.TextureId));

    /// <summary>The bit of an arrow that points at a place; 0 for no place.</summary>
    public static int ArrowTo(int positionId) =>
        Array.FindIndex(FrameArrowPositionIdList, places => places.Contains(positionId)) switch
        {
            < 0 => 0,
            var index => 1 << FrameArrowPositionIdList.Length - 1 - index,
        };

    public static bool IsSpeaking(AdvTurnData turnData, int positionId) =>
        (turnData.MessageFrameArrow & ArrowTo(positionId)) != 0;

    /// <summary>Who stands where; of two in one place the later.</summary>
    public static OrderedDictionary<int, AdvCharacterData> GetExistanceCharacterDataList(AdvTurnData turnData)
    {
        var places = new OrderedDictionary<int, AdvCharacterData>();
        foreach (var entry in turnData.CharacterList.Where(entry => entry.TextureId != 0))
            places[entry.PositionId] = entry;
        return places;
    }

    public void OnTurnBegin(AdvTurnData turnData)
    {
        var places = GetExistanceCharacterDataList(turnData);
        float scale = CountDollsAlone(turnData) switch
        {
            0 => 1.2f,
            1 => 1.6f,
            _ => 1.5f,
        };
        for (int index = 0; index < AdvCharacterRootWidget.CharacterWidgetCount; index++)
        {
            var slot = root.GetCharacterWidgetAt(index);
            if (places.Remove(slot.PositionId, out var character))
                slot.SetCharacter(character, scale);
            else
                slot.ResetCharacter();
            slot._Widget.Position = Vector2.Zero;
        }
        foreach (int position in places.Keys)
            App.Log.Write($"A character of the story is left out: the stage has no place {position}.");
    }

    public void SkipTurn(AdvTurnData turnData) => OnTurnBegin(turnData);

    // Between the beginnings of two turns the characters do nothing by themselves.

    public void Update() { }

    public void GotoTurnEnd() { }

    public void NotifyChangeTurn() { }

    public void OnTurnEnd() { }

    /// <summary>Whoever makes room for another goes before the new picture is drawn.</summary>
    public void BeforeChangeTurn(AdvTurnData nextTurnData)
    {
        foreach (var (position, character) in GetExistanceCharacterDataList(nextTurnData))
            if (root.GetCharacterWidget(position) is { TextureId: not 0 } slot && slot.TextureId != character.TextureId)
                slot.ResetCharacter();
    }
}
