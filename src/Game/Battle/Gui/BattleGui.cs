namespace Vantrel.Battle;

/// <summary>The screen of a battle.</summary>
public abstract class BattleGui : IService
{
    public Hud? _Hud { get; protected set; }

    public virtual void Initialize() { }
}

/// <summary>What lies over a battle's scene.</summary>
public abstract class Hud
{
    public abstract void OpenMenu();
}
