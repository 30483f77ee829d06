namespace Menu;

/// <summary>The teams while they are edited. Nothing can be edited yet.</summary>
public class EditStorage : IService
{
    /// <summary>True if the player is asked about unsaved changes; the action then runs on a yes.</summary>
    public virtual bool CheckEditFix(Action decisionAction) => false;
}
