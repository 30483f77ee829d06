using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>The screen of a guild battle.</summary>
public class GvgBattleGui : BattleGui
{
    public GvgBattleGui()
    {
        _Hud = new GvgHud("Hud_GvgMain.swf:mcMain");
        ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(_Hud);
    }
}

/// <summary>All that lies over a guild battle. It has no cut-ins, so whoever waits for one goes on at once.</summary>
public class GvgHud(string path) : Hud(path)
{
    private const BattleManager.EStateType Ending = BattleManager.EStateType.BattleClear | BattleManager.EStateType.BattleFailed;

    public static GvgHud Current => (GvgHud)ServiceLocator.Require<BattleGui>()._Hud!;

    public GvgPointCutinWidget PointCutinWidget { get; } = new();

    public override void Initialize() => BattleManager.Instance.OnStateTypeChangedCallback += OnStateTypeChanged;

    public override void OpenMenu() { }

    public override void OnDisable() => Parent?.RemoveChild(this, isDestroy: true);

    public void PlayBattleStartCutin(Action onFinished) => onFinished();

    private static void OnStateTypeChanged(BattleManager.EStateType type)
    {
        if (ServiceLocator.Get<GvgChatlogManager>() is not { } chat) return;
        if (type == BattleManager.EStateType.BattleFinish) chat.DisableChatFooterWidget();
        else if ((type & (BattleManager.EStateType.Duel | Ending)) != 0) chat.DisableInputField();
        else chat.EnableInputField();
    }
}

/// <summary>Counts up the points of a shot.</summary>
public class GvgPointCutinWidget
{
    /// <summary>Raised once, and then forgotten.</summary>
    public Action<Widget?>? OnAnimationFinishedCallback;

    public void Play(AttackResultData result)
    {
        (var finished, OnAnimationFinishedCallback) = (OnAnimationFinishedCallback, null);
        finished?.Invoke(null);
    }
}
