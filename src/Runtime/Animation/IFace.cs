namespace Vantrel.Runtime;

/// <summary>The face of a model, however it is drawn. It sits on the model's root.</summary>
public interface IFace
{
    /// <summary>The chosen expression; 0 is the calm one.</summary>
    int Expression { get; set; }

    /// <summary>The eyes are closed for a moment. Only a calm face blinks, and a choice of expression ends it.</summary>
    bool IsBlinking { get; set; }
}
