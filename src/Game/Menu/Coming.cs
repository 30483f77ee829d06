namespace Menu;

/// <summary>Stands in for a popup that is still to be built.</summary>
public static class Coming
{
    public static void Tell(string what, Action? onClose = null) => Messages.Show("お知らせ", $"{what}は\nただいま準備中です。", onClose);
}
