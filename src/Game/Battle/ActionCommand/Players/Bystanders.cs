namespace Vantrel.Battle.ActionCommand;

/// <summary>Characters who are out of sight for a while, as they would stand between the camera and the action.</summary>
public sealed class Bystanders
{
    /// <summary>Those who stand less far ahead are in the same row.</summary>
    private const float RowDepth = 1;

    private readonly List<BattleCharacter> mHidden;

    private Bystanders(List<BattleCharacter> hidden) => mHidden = hidden;

    /// <summary>None in a battle that nobody watches.</summary>
    public static Bystanders? Hide(IEnumerable<BattleCharacter> characters)
    {
        if (!BattleScene.IsShown)
            return null;
        List<BattleCharacter> hidden = [.. characters.Distinct().Where(character => character.IsVisible)];
        hidden.ForEach(character => character.SetVisible(false));
        return new(hidden);
    }

    /// <summary>The team mates in the rows before a character.</summary>
    public static IEnumerable<BattleCharacter> Before(BattleCharacter character)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, character.SpawnRotation);
        return TeamOf(character.TeamId)
            .Where(mate => Vector3.Dot(mate.SpawnPosition - character.SpawnPosition, forward) > RowDepth);
    }

    /// <summary>All who are in the way of a camera that looks a character in the face.</summary>
    public static IEnumerable<BattleCharacter> Facing(BattleCharacter character) =>
        SideOf(character.TeamId ^ 1).Concat(Before(character));

    /// <summary>All other members of a character's team.</summary>
    public static IEnumerable<BattleCharacter> Beside(BattleCharacter character) =>
        TeamOf(character.TeamId).Where(mate => mate != character);

    /// <summary>All others who stand. Whoever is falling at the same time is seen to fall.</summary>
    public static IEnumerable<BattleCharacter> AllBut(BattleCharacter character) =>
        SideOf(character.TeamId)
            .Concat(SideOf(character.TeamId ^ 1))
            .Where(other => other != character && other.FindComponent<DamageableComponent>() is not { IsDead: true });

    /// <summary>A team with its players.</summary>
    public static IEnumerable<BattleCharacter> SideOf(int teamId) =>
        TeamOf(teamId).Concat(TeamOf(teamId).Select(member => member.OwnerOrSelf));

    public void Show()
    {
        mHidden.ForEach(character => character.SetVisible(true));
        mHidden.Clear();
    }

    private static List<BattleCharacter> TeamOf(int teamId) => BattleManager.Instance.GetFighters(teamId);
}
