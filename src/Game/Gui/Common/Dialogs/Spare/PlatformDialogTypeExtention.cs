namespace Vantrel.Gui;

/// <summary>The number by which a platform's own dialogs know a set of buttons.</summary>
public static class PlatformDialogTypeExtention
{
    public static int ToInt(this PlatformDialog.Type type) => (int)type;
}
