using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Records;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The running guild battle as the widgets of its screen see it.</summary>
internal static class GvgSide
{
    public static GvgBattleManager Match => GvgBattleManager.Instance;
    public static GvgOption Option => Match.Option;
    public static BattleCharacter Own => Match.OwnPlayer;
    public static GvgLocalPlayerComponent Means => Own.GetComponent<GvgLocalPlayerComponent>();
    public static DamageableComponent OwnLife => Own.GetComponent<DamageableComponent>();
    public static GuiManager GuiLayers => ServiceLocator.Require<GuiManager>();

    /// <summary>The own club first.</summary>
    public static Team_Gvg[] Clubs => [Match.OwnTeam, Match.OpponentTeam];

    /// <summary>The core attack that the server last told of, if one is on.</summary>
    public static NetworkSequenceData_CoreAttack? Rush =>
        Match.CurrentNetworkSequence == BattleNetworkSequence.CoreAttack
            ? Match.GetCurrentNetworkSequenceData<NetworkSequenceData_CoreAttack>()
            : null;

    public static bool IsCoreAttacking => Match.CurrentStateType == EStateType.CoreAttack && Rush?.AttackerTeamId == Own.TeamId;
    public static bool IsCoreAttacked =>
        Match.CurrentStateType == EStateType.CoreAttack && Rush?.AttackerTeamId == (Own.TeamId ^ 1);
    public static int CoreAttackSecondsLeft =>
        Math.Max((int)MathF.Ceiling(Match.CoreAttackEndTime - Match.BattleTimeSinceStartup), 0);

    public static string MainSymbol(string name) => $"Hud_GvgMain.swf:{name}";

    /// <summary>Tells of the present state at once, and of every later one until the screen ends.</summary>
    public static void FollowState(Action<EStateType> onChanged)
    {
        GvgHud.Current.OnStateTypeChangedCallback += onChanged;
        onChanged(Match.CurrentStateType);
    }

    /// <summary>Tells of a player's place at once, and whenever it changes.</summary>
    public static void FollowPlace(BattleCharacter player, Action onChanged)
    {
        player.GetComponent<FormationComponent>().OnFormationIdChangedCallback += (_, _) => onChanged();
        onChanged();
    }

    /// <summary>Tells of the local player's target at once, and whenever it changes or he chooses it in another way.</summary>
    public static void FollowTarget(Action<BattleCharacter?> onChanged)
    {
        LocalSide.Aim.OnTargetChangedCallback += aim => onChanged(aim.UncheckedTarget);
        Option.OnSelectTargetTypeChangedCallback += _ => onChanged(LocalSide.Aim.UncheckedTarget);
        onChanged(LocalSide.Aim.Target);
    }

    public static void EachFrame(Action update) => ServiceLocator.Require<BattleGui>().OnUpdateCallback += update;

    /// <summary>A step in each frame, for as long as the screen lasts.</summary>
    public static void BuildInSteps(params Action[] steps)
    {
        var hud = GvgHud.Current;
        VantrelAsyncUtility.RunAsyncTask_Coroutine(Steps.OnePerFrame(steps, () => hud.IsDestroyed));
    }

    /// <summary>Any of the lines from the first up to, but not including, the end.</summary>
    public static string AnyLine(GvgLocalizeKey first, GvgLocalizeKey end) =>
        DisplayText.Of((GvgLocalizeKey)ShowRandom.Source.Int((int)first, (int)end));

    public static bool IsAnyOf(this EStateType state, EStateType group) => (state & group) != 0;

    public static bool IsAlly(this BattleCharacter character) => character.TeamId == Match.LocalPlayerId.TeamId;

    public static int Slot(this BattleCharacter player) => player.GetComponent<FormationComponent>()._FormationId.Index;

    /// <summary>The portrait stays the player's. For nobody the slot is emptied.</summary>
    public static void ShowPortrait(this Widget owner, string path, BattleCharacter? player)
    {
        var slot = owner.Bind<FrameImage>(path);
        slot.RemoveAllChildren(isDestroy: true);
        slot.AddChild(
            new SpriteWidget(player?.FindComponent<Player3dThumbSpriteComponent>()?.Player3dThumb, isAutoRelease: false)
        );
    }
}
