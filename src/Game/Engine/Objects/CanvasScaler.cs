namespace Vantrel.Engine;

/// <summary>Scales its object, so that what hangs on it can be laid out for one size of the screen.</summary>
public sealed class CanvasScaler : Component
{
    public Vector2 ReferenceResolution
    {
        get;
        set
        {
            field = value;
            var fit = new Vector2(App.Screen.Width, App.Screen.Height) / value;
            Transform.LocalScale = new Vector3(MathF.Min(fit.X, fit.Y));
        }
    }
}
