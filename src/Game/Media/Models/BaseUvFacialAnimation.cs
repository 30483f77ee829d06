namespace Vantrel.Media;

/// <summary>Shows the expressions of a face, whatever it is made of.</summary>
public abstract class BaseUvFacialAnimation : Component, IFace
{
    private const int Calm = 0;
    private const int EyesClosed = 1;

    private bool mIsBlinking;

    /// <summary>How many expressions the picture of a merged face holds.</summary>
    public enum AnimationPattern
    {
        Pattern_4 = 0,
        Pattern_8 = 1,
        Number = 2,
    }

    public virtual int AnimeId => Calm;

    public bool IsBlinking
    {
        get => mIsBlinking;
        set
        {
            if (value == mIsBlinking || value && AnimeId != Calm)
                return;
            mIsBlinking = value;
            ShowCell(value ? EyesClosed : AnimeId);
        }
    }

    int IFace.Expression
    {
        get => AnimeId;
        set => ChangeAnimeId(value);
    }

    public virtual void ChangeAnimeId(int animeId) { }

    /// <summary>Shows a cell of the face's picture, whichever is chosen. One that the picture lacks changes nothing.</summary>
    protected virtual void ShowCell(int cell) { }
}
