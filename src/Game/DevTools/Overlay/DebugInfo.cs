namespace Vantrel.DevTools;

/// <summary>The object in the root scene that holds all overlays. Only a game with the developers' scenes has it.</summary>
public static class DebugInfo
{
    private static readonly PerGame<SceneObject?> sObject = new();

    public static bool IsThere => sObject.Value.Exists();

    public static void Build()
    {
        var holder = new SceneObject(nameof(DebugInfo));
        sObject.Value = holder;
        holder.Add<ScreenLog>();
        holder.Add<ConstantDebugInfoDisplay>();
        // From the lowest line to the highest. The longest comes last, where it keeps clear of the scenes' buttons.
        holder.Add<HttpDebugInfoBehaviour>();
        holder.Add<DeviceDebugInfoBehaviour>();
        holder.Add<TimeDebugInfoBehaviour>();
        holder.Add<UpdateFps>();
        holder.Add<WebSocketDebugInfoBehaviour>();
        holder.Add<GvgDebugInfoBehaviour>();
    }

    /// <summary>The start of the game switches the object off, and the display begins hidden.</summary>
    public static void SwitchOn()
    {
        sObject.Value!.SetActive(true);
        sObject.Value.Require<ConstantDebugInfoDisplay>().IsShown = true;
    }
}
