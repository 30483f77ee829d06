using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The screen of a battle, with the HUD that each kind of battle has of its own.</summary>
public abstract class BattleGui : IService
{
    private readonly BattleManager mBattle = BattleManager.Instance;

    /// <summary>Once in every frame of the battle, after everybody has moved.</summary>
    public Action? OnUpdateCallback;

    protected BattleGui(Hud hud)
    {
        _Hud = hud;
        ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(hud);
    }

    public Hud _Hud { get; }

    /// <summary>The path of a symbol in the effect library of the battle that runs.</summary>
    public static string EffectSymbol(string name) => $"Hud_{BattleManager.Instance?.Tag ?? "Quest"}Effect.swf:{name}";

    public virtual void Initialize() => _Hud.Initialize();

    public void Update() => OnUpdateCallback?.Invoke();

    /// <summary>Leaves everything that follows a character where it stands.</summary>
    public void ForceStop() => mBattle.OnUpdateCallback -= Update;

    public virtual void OnRegisteredByServiceLocator()
    {
        mBattle.OnUpdateCallback += Update;
        ResourceManager.Instance.RunAsyncTask(
            Steps.OnePerFrame(
                [DamageStatus3dIcon.Initialize, BuffEffect3dIcon.Initialize],
                () => ServiceLocator.Get<BattleGui>() != this
            )
        );
        _Hud.OnEnable();
    }

    public virtual void OnUnregisteredByServiceLocator()
    {
        ForceStop();
        DamageStatus3dIcon.DestroyPool();
        BuffEffect3dIcon.DestroyPool();
        _Hud.OnDisable();
    }
}
