/*
 * Shows the state of one film slot through its frame, which also serves as its only memory:
 * SetView and SetNoDollView choose it, and IsOpen reads it back.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>One film slot of a doll: a film, empty or locked.</summary>
public class FilmIconWidget : FrameImage
{
    private const int Filled = 0;
    private const int Empty = 1;
    private const int Locked = 2;
    private const int NoDoll = 3;

    public FilmIconWidget()
    {
        SetVisible("mcBonus0000", false);
    }

    /// <summary>
    /// An empty slot counts as open, since it can take a film; a locked one or one without a doll
    /// does not.
    /// </summary>
    public bool IsOpen => CurrentFrame is Filled or Empty;

    /// <param name="isBonus">It suits the doll.</param>
    public void SetView(EnhanceFilmInfo? film, bool isBonus, bool isOpen)
    {
        // A locked slot ignores the film passed in, so neither icon nor bonus mark is set for it.
        var shown = isOpen ? film : null;
        CurrentFrame =
            !isOpen ? Locked
            : shown == null ? Empty
            : Filled;
        SetVisible("mcBonus0000", shown != null && isBonus);
        if (shown != null)
            Bind<FrameImage>("mcSkillPosition").ShowIcon(Icon.Film(shown.FilmId));
    }

    public void SetNoDollView() => CurrentFrame = NoDoll;
}
