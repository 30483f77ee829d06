using Vantrel.Battle.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Tells the cores from the players.</summary>
public static class CharacterId_Gvg
{
    public const int CoreMainId = 15;

    public static bool IsCore(this CharacterId id) => id.MainId == CoreMainId;
}

/// <summary>What a guild battle often asks of its characters, or does with them.</summary>
public static class GvgCharacters
{
    public static bool IsLocalPlayer(this BattleCharacter character) =>
        character._CharacterId == BattleManager.Instance.LocalPlayerId;

    public static bool IsForward(this BattleCharacter character) =>
        character.GetComponent<FormationComponent>()._FormationId.ForwardOrBackward == FormationId.Forward;

    /// <summary>True while a command or a duel has the character.</summary>
    public static bool IsBusy(this BattleCharacter character) =>
        character.GetComponent<DamageableComponent>().IsBeingAttacked.Value;

    public static bool IsFreeInFront(this BattleCharacter player) => player.IsEnabled() && !player.IsBusy();

    /// <summary>Shows the change at once; the server has the last word on it.</summary>
    public static void MoveToRow(this BattleCharacter player, int forwardOrBackward)
    {
        var formation = player.GetComponent<FormationComponent>();
        formation._FormationId = new(forwardOrBackward, formation._FormationId.Index);
    }

    /// <summary>On the character's own list.</summary>
    public static void Queue(this BattleCharacter character, Command.InitialDataBase command) =>
        GvgBattleManager.Commands.GenerateCommand(character._CharacterId.Id, command, false);

    public static void StopBlockingCommand(this BattleCharacter character)
    {
        if (character.GetComponent<ActionComponent>().BlockCommand is { } command)
            GvgBattleManager.Commands.StopCommand(command);
    }

    public static void Say(this BattleCharacter character, int cue) =>
        character.gameObject?.Get<BattleVoiceComponent>()?.Play(cue);

    /// <summary>One frame of a run. True at the goal.</summary>
    public static bool RunTowards(this BattleCharacter character, Vector3 goal)
    {
        var place = character.Body.Transform;
        place.Position = Scalars.MoveTowards(place.Position, goal, App.Clock.Delta * GvgConfig.AttackTimeCharacterMovingSpeed);
        return Scalars.Same(place.Position, goal);
    }

    /// <summary>The same, facing the way he goes.</summary>
    public static bool RunTo(this BattleCharacter character, Vector3 goal)
    {
        var place = character.Body.Transform;
        place.Rotation = Rotations.Look(goal - place.Position, Vector3.UnitY, place.Rotation);
        return character.RunTowards(goal);
    }

    /// <summary>Of length one, or none.</summary>
    internal static Vector3 Direction(this Vector3 way) => way.LengthSquared() < 1e-10f ? Vector3.Zero : Vector3.Normalize(way);

    internal static BattleCharacter? AnyOf(this Rng random, IEnumerable<BattleCharacter> characters) =>
        characters.ToList() is [_, ..] some ? random.OneOf(some) : null;

    internal static BattleCharacter TakeOneOf(this Rng random, List<BattleCharacter> characters)
    {
        var taken = random.OneOf(characters);
        characters.Remove(taken);
        return taken;
    }
}
