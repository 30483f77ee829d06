/*
 * Works out from the turn's data, without a record of the script, who is lit, how the scene is
 * framed and who fades in. Framing and fading also compare the turn with the one before it;
 * without an earlier turn the framing is set and each character found in a slot fades in. Slots
 * are looked up by position, and a position without a widget is passed over.
 */
using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Adventure.AdvCharacterController;

namespace Vantrel.Adventure;

// What every turn does by itself.

/// <summary>The speakers step into the light and the others out of it.</summary>
public sealed class AdvCommand_AutoFocus(AdvTurnData turnData) : AdvCommand
{
    public override void OnBegin()
    {
        foreach (int position in GetExistanceCharacterDataList(turnData).Keys)
            Stage.CharacterRoot.GetCharacterWidget(position)?.SetFocus(IsSpeaking(turnData, position));
    }
}

/// <summary>A new cast gets its framing: dolls alone stand close before a blurred background.</summary>
public sealed class AdvCommand_AutoComposition(AdvTurnData turnData, AdvTurnData? lastTurnData) : AdvCommand
{
    private static readonly Framing sWide = new(1.2f, 1.07f, FilterType.None, 1);
    private static readonly Framing sClose = new(1.4f, 1.3f, FilterType.GaussBlur, 3);

    public override void OnBegin()
    {
        // Sets are compared, so places and repeats do not count: textures 5 and 7 swapping sides
        // keep the framing, while 5 leaving sets it anew.
        if (lastTurnData != null && CastOf(turnData).SetEquals(CastOf(lastTurnData)))
            return;
        var framing = CountDollsAlone(turnData) > 0 ? sClose : sWide;
        Scenery.SetFilter(framing.Filter, framing.Radius, false);
        Scenery.FitPicture(framing.Background);
        foreach (
            var character in turnData.CharacterList.Where(entry =>
                IsPinoTexture(entry.TextureId) || IsOtherTexture(entry.TextureId)
            )
        )
            Stage.CharacterRoot.GetCharacterWidget(character.PositionId)?.FinishScaleTo(new Vector2(framing.Characters));
    }

    /// <summary>
    /// An entry with texture id 0 does not count, so its coming or going leaves the framing alone.
    /// </summary>
    private static HashSet<int> CastOf(AdvTurnData turn) =>
        [.. turn.CharacterList.Select(entry => entry.TextureId).Where(id => id != 0)];

    private sealed record Framing(float Characters, float Background, FilterType Filter, int Radius);
}

/// <summary>Whoever is new to her place fades in.</summary>
public sealed class AdvCommand_AutoFadeInCharacter(AdvTurnData turnData, AdvTurnData? lastTurnData) : AdvCommand
{
    private readonly List<AnimationWidget> mFades = [];

    /// <summary>
    /// Also true for an empty list, so a turn with nobody new does not hold up the commands behind
    /// this one.
    /// </summary>
    public override bool IsFinished => mFades.TrueForAll(fade => fade.GetPlayState() == AnimationWidget.STATE_STOPPED);

    public override void OnBegin()
    {
        var before = lastTurnData == null ? [] : GetExistanceCharacterDataList(lastTurnData);
        foreach (var (position, character) in GetExistanceCharacterDataList(turnData))
        {
            // A place that was empty gives null, which equals no id, so a newcomer fades in just
            // like a changed texture in a held place.
            if (before.GetValueOrDefault(position)?.TextureId == character.TextureId)
                continue;
            if (Stage.CharacterRoot.GetCharacterWidget(position) is not { } slot)
                continue;
            slot.FadeAnimation.PlayBackwards(FrameImage.LastFrame);
            mFades.Add(slot.FadeAnimation);
        }
    }
}
