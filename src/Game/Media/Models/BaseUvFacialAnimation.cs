namespace Vantrel.Media;

/// <summary>Shows the expressions of a face, whatever it is made of.</summary>
public abstract class BaseUvFacialAnimation : Component
{
    public virtual void ChangeAnimeId(int animeId) { }
}
