using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>What lies over a battle's scene.</summary>
public abstract class Hud : FrameImage
{
    protected Hud(string path)
        : base(path)
    {
        DriveCutinEffect.Initialize();
        SkillCutinEffect.Initialize();
    }

    /// <summary>Out of sight with all that marks the characters, while a story or the result has the screen.</summary>
    public virtual bool IsPutAside { get; set; }

    /// <summary>Builds the widgets.</summary>
    public abstract void Initialize();

    /// <summary>What the back key does.</summary>
    public abstract void OpenMenu();

    public virtual void OnEnable() { }

    public virtual void OnDisable() { }

    protected override void OnDestroy()
    {
        SkillCutinEffect.Release();
        DriveCutinEffect.Release();
    }
}
