using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle;

/// <summary>The running battle as the player before this screen sees it.</summary>
internal static class LocalSide
{
    private const int FramesBetweenScenes = 2;

    public static BattleManager Battle => BattleManager.Instance;
    public static BattleCharacter_Player Player => Battle.OwnPlayer;
    public static List<BattleCharacter> Dolls => Player.SlaveList;
    public static List<BattleCharacter> Opponents => Battle.GetBattleCharacterListOfTeam(Battle.LocalPlayerId.TeamId ^ 1) ?? [];

    public static PlayerDriveComponent Drives => Player.GetComponent<PlayerDriveComponent>();
    public static PlayerSkillComponent OwnSkill => Player.GetComponent<PlayerSkillComponent>();
    public static TargetComponent Aim => Player.GetComponent<TargetComponent>();

    /// <summary>Takes the player's commands. In the other side's turn it would be that side's, so nobody does then.</summary>
    public static ActionTrigger? Actions => HasTheTurn ? Controllers.GetVirtualController<ActionTrigger>() : null;
    public static SystemTrigger SystemCommands => Controllers.GetVirtualController<SystemTrigger>();

    /// <summary>True while the battle is in the loop of the player's phase.</summary>
    public static bool HasTheTurn =>
        (Battle.CurrentStateType & (BattleManager.EStateType.BattleLoop | BattleManager.EStateType.Duel)) != 0
        && Phase?.CurrentTeam?.CharacterList.FirstOrDefault()?.TeamId == Battle.LocalPlayerId.TeamId;

    /// <summary>True while the turn's attack is still to be made.</summary>
    public static bool IsChoosing => HasTheTurn && Phase is { PhaseCount: > 0 };

    private static BattleManager.Phase? Phase => ServiceLocator.Get<PhaseProviderBase>()?.CurrentPhase;
    private static IEnumerable<Command> Commands => ServiceLocator.Require<ActionCommandManager>().Commands;
    private static VirtualController Controllers => ServiceLocator.Require<VirtualController>();

    /// <summary>At the end of a command's scene. Where another follows, the whole field would flash up before it.</summary>
    public static void AwaitNextAction()
    {
        if (Battle.IsLocalPlayerAutoEnabled || !IsChoosing || Commands.Skip(1).Any())
            App.Screen.AwaitScene(FramesBetweenScenes);
    }

    public static bool IsEnabled(this BattleCharacter character) => character.GetComponent<CharacterEnableComponent>().IsEnable;
}
