namespace Vantrel.Engine;

/// <summary>The text that the player can take to other programs.</summary>
public class Clipboard : IService
{
    public string Get() => App.Clipboard.Text;

    public void Set(string text) => App.Clipboard.Text = text;
}
