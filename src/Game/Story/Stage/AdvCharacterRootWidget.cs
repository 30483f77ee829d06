using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>The layer of the characters, with a slot for each of the six places.</summary>
public sealed class AdvCharacterRootWidget : FrameImage
{
    /// <summary>The bit of a place at which the picture is mirrored.</summary>
    public const int Mirrored = 16;

    public static readonly int[] PositionList = [0, 1, 2, 16, 17, 18];

    private readonly Dictionary<int, AdvCharacterWidget> mCharacterPosition = [];

    public AdvCharacterRootWidget()
    {
        foreach (int position in PositionList)
        {
            var slot = Bind<AdvCharacterWidget>($"mcChara{position:x2}");
            mCharacterPosition[position] = slot;
            slot.PositionId = position;
            slot.ResetCharacter();
        }
    }

    public static int CharacterWidgetCount => PositionList.Length;

    public IEnumerable<AdvCharacterWidget> Slots => mCharacterPosition.Values;

    public AdvCharacterWidget? GetCharacterWidget(int positionId) => mCharacterPosition.GetValueOrDefault(positionId);

    /// <summary>By the order of <see cref="PositionList"/>.</summary>
    public AdvCharacterWidget GetCharacterWidgetAt(int index) => mCharacterPosition[PositionList[index]];

    /// <summary>Draws whoever stands in a place above all others.</summary>
    public void MoveToForward(int positionId)
    {
        if (GetCharacterWidget(positionId) is not { } slot)
            return;
        slot.RemoveFromParent();
        AddChild(slot);
    }

    public void Update()
    {
        foreach (var slot in mCharacterPosition.Values)
            slot.Update();
    }

    public void RemoveAllChildCharaAnime()
    {
        foreach (var slot in mCharacterPosition.Values)
            slot.RemoveAllChildCharaAnime();
    }
}
