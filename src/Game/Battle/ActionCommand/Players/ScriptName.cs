using Vantrel.Cutscene;

namespace Vantrel.Battle.ActionCommand;

/// <summary>
/// Names a script of a battle but for the role, which its actor adds: ("Skill", 2000, 3) is Quest/QuestSkill_2000_Camera_03
/// for the camera. A battle that nobody watches never spells it out.
/// </summary>
public readonly record struct ScriptName(string Family, int Id, int Index = 0, int Digits = 4)
{
    // The ids of the scripts that all dolls and all enemies share.
    public const int Dolls = 1000;
    public const int Enemies = 2000;

    private const int WholeName = -1;

    /// <summary>The folder and the beginning that all scripts of one kind of battle share.</summary>
    public string Prefix { get; init; } = "Quest/Quest";

    /// <summary>A name that is spelt out already.</summary>
    public static implicit operator ScriptName(string name) => new(name, WholeName);

    /// <summary>The id of the scripts that a character shares with its kind.</summary>
    public static int KindOf(BattleCharacter character) => character.GameObjectPrototypeId / 1000 * 1000;

    public string For(CutSceneScriptId actor) =>
        Id == WholeName ? Family : $"{Prefix}{Family}_{Id.ToString().PadLeft(Digits, '0')}_{RoleOf(actor)}_{Index:D2}";

    public bool ExistsFor(CutSceneScriptId actor) => BattleScene.IsShown && Manager.Instance.LoadScript(For(actor)) != null;

    /// <summary>This script where it exists, else the other.</summary>
    public ScriptName Or(ScriptName other, CutSceneScriptId actor) => ExistsFor(actor) ? this : other;

    /// <summary>The script that a doll shares with those of her weapon type, where there is one.</summary>
    public ScriptName OfWeapon(BattleCharacter doll, CutSceneScriptId actor) =>
        new ScriptName($"{Family}_{Id}", (int?)(doll as BattleCharacter_Doll)?.WeaponType ?? 0, Index, Digits: 2).Or(this, actor);

    private static string RoleOf(CutSceneScriptId actor) =>
        actor.GetTargetType() == CutSceneScriptId.Type_CameraMan ? "Cameraman" : actor.Role;
}
