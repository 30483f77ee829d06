namespace Vantrel.Cutscene;

/// <summary>A position that a script either fixes or takes from a transform shared in the running process.</summary>
[Authored]
public sealed class CssPosition
{
    /// <summary>The key of the shared transform; 0 for none.</summary>
    [Authored]
    private int mHash;

    [Authored]
    private Vector3 mPosition;

    public Vector3 GetPosition(Process? process) =>
        mHash != 0 && process?.GetSharedData<TRS?>(mHash, null) is { } shared ? shared.Position : mPosition;
}

/// <summary>A rotation, as Euler angles in degrees, fixed or shared like a <see cref="CssPosition"/>.</summary>
[Authored]
public sealed class CssRotation
{
    [Authored]
    private int mHash;

    [Authored]
    private Vector3 mRotation;

    public Vector3 GetRotation(Process? process) =>
        mHash != 0 && process?.GetSharedData<TRS?>(mHash, null) is { } shared ? shared.Rotation : mRotation;
}
