using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>One film slot of a doll: a film, empty or locked.</summary>
public class FilmIconWidget : FrameImage
{
    private const int Filled = 0,
        Empty = 1,
        Locked = 2,
        NoDoll = 3;

    public bool IsOpen => CurrentFrame is Filled or Empty;

    public void SetView(EnhanceFilmInfo? film, bool isOpen)
    {
        CurrentFrame =
            !isOpen ? Locked
            : film == null ? Empty
            : Filled;
        if (CurrentFrame == Filled)
            Bind<FrameImage>("mcSkillPosition").ShowIcon(Icon.Film(film!.FilmId));
    }

    public void SetNoDollView() => CurrentFrame = NoDoll;
}
