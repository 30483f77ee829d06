namespace Vantrel.Adventure;

/// <summary>Shows the background and the characters in one tint each, until they get another picture.</summary>
public sealed class AdvCommand_Monotone(Colour backgroundColor, Colour characterColor) : AdvCommand
{
    private const string AdventureMonotone = "CustomAdventureMonotone";

    /// <summary>A tinted copy, which the caller disposes.</summary>
    public static Texture Tinted(Texture source, Colour tint)
    {
        var copy = new Texture(source.Width, source.Height, isRenderTarget: true) { IsPremultiplied = source.IsPremultiplied };
        var material = new Material(Shader.Find(AdventureMonotone));
        material.Set("_MainColor", tint);
        App.Graphics.Paint(source, copy, material);
        return copy;
    }

    public override void OnBegin()
    {
        Scenery.Tint(backgroundColor);
        foreach (var slot in Stage.CharacterRoot.Slots.Where(slot => slot.IsVisible))
            slot.Tint(characterColor);
    }
}
