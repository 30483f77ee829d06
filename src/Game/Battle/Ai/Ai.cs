namespace Vantrel.Battle;

/// <summary>Decides for someone whom the computer plays.</summary>
public abstract class Ai
{
    /// <summary>Once a frame.</summary>
    public abstract void Update();
}
