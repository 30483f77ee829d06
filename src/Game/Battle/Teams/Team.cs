namespace Vantrel.Battle;

/// <summary>One side of a battle.</summary>
public class Team(int teamId)
{
    public int TeamId { get; } = teamId;
    public List<BattleCharacter> CharacterList { get; protected set; } = [];

    /// <summary>The places of the front row and of the back row.</summary>
    protected Formation[][] _FormationList { get; init; } =
    [
        [],
        [],
    ];

    public Formation[] GetFormationList(int forwardOrBackward) => _FormationList[forwardOrBackward];

    public bool IsAllCharactersDead =>
        CharacterList.TrueForAll(character =>
            character.GetComponent<DamageableComponent>() is { IsDead: true } or { IsNull: true }
        );
}
