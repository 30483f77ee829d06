using System.Collections;

namespace Vantrel.Engine;

/// <summary>Hides the change of scenes from the player.</summary>
public interface ILoadingEffect
{
    /// <summary>Covers the screen.</summary>
    IEnumerator OnBeginExitOldScene();

    /// <summary>Uncovers the screen.</summary>
    IEnumerator OnBeginEnterNewScene();
}

/// <summary>Which of the effects covers a change of scenes.</summary>
public enum ELoadingEffectType
{
    None = -1,
    Type0 = 0,
    Type1 = 1,
    Type2 = 2,
    number = 3,
}

/// <summary>What else goes with the old scene.</summary>
public enum ELoadingOption
{
    None = 0,

    /// <summary>Every scene but the root, and every cached template.</summary>
    CleanUp = 1,

    /// <summary>The scene itself, since it will be loaded again.</summary>
    UnloadActive = 2,
}
