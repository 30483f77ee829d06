namespace Vantrel.Runtime;

/// <summary>What the player said when the system asked him for a permission.</summary>
public enum PermissionAnswer
{
    Granted,
    Denied,

    /// <summary>The system will not ask again; only its settings can change it.</summary>
    DeniedForGood,
}

/// <summary>The system's guard over what programs may do.</summary>
public interface IPermissions
{
    bool IsGranted(string permission);
    void Request(string permission, Action<PermissionAnswer> onAnswered);
    void OpenSettings();
}

/// <summary>A desktop lets programs use the player's own folders.</summary>
public sealed class EverythingPermitted : IPermissions
{
    public bool IsGranted(string permission) => true;

    public void Request(string permission, Action<PermissionAnswer> onAnswered) => onAnswered(PermissionAnswer.Granted);

    public void OpenSettings() { }
}
