using System.Globalization;

namespace Vantrel.Cutscene;

/// <summary>
/// Names a script of a cut scene, the thread that runs it and the actor that it moves, all three by the same value: a
/// role with an index, or the hash under which a script has shared an object.
/// </summary>
public readonly record struct CutSceneScriptId(uint mId)
{
    public const int Type_Shift = 24;
    public const int Id_Shift = 0;

    public static readonly CutSceneScriptId IsHash_Mask = 0x80000000;
    public static readonly CutSceneScriptId HashId_Mask = 0x7FFFFFFF;
    public static readonly CutSceneScriptId Type_Mask = 0x7F000000;
    public static readonly CutSceneScriptId Id_Mask = 0x00FFFFFF;

    /// <summary>Whoever runs the script; the controller is its own self.</summary>
    public static readonly CutSceneScriptId Type_Self = 0x00000000;
    public static readonly CutSceneScriptId Type_Controller = 0x00000000;
    public static readonly CutSceneScriptId Type_Camera = 0x01000000;
    public static readonly CutSceneScriptId Type_AttackerOwner = 0x02000000;
    public static readonly CutSceneScriptId Type_Attacker = 0x03000000;
    public static readonly CutSceneScriptId Type_Defender = 0x04000000;
    public static readonly CutSceneScriptId Type_DefenderSlave = 0x05000000;
    public static readonly CutSceneScriptId Type_Weapon = 0x06000000;
    public static readonly CutSceneScriptId Type_CameraMan = 0x07000000;

    private static readonly string[] sRoles =
    [
        "Controller",
        "Camera",
        "AttackerOwner",
        "Attacker",
        "Defender",
        "DefenderSlave",
        "Weapon",
        "CameraMan",
    ];

    public bool IsSelf => mId < Type_Camera.mId;
    public bool IsHashObjectId => (mId & IsHash_Mask.mId) != 0;

    /// <summary>The name of the role, for an id that is no hash.</summary>
    public string Role => sRoles[mId >> Type_Shift];

    public int GetHashId() => (int)(mId & HashId_Mask.mId);

    public CutSceneScriptId GetTargetType() => mId & Type_Mask.mId;

    public CutSceneScriptId GetId() => mId & Id_Mask.mId;

    public static CutSceneScriptId operator |(CutSceneScriptId a, CutSceneScriptId b) => a.mId | b.mId;

    public static implicit operator CutSceneScriptId(uint id) => new(id);

    public static implicit operator CutSceneScriptId(int id) => new((uint)id);

    public static implicit operator uint(CutSceneScriptId id) => id.mId;

    public static implicit operator int(CutSceneScriptId id) => (int)id.mId;

    /// <summary>Reads an id in content files: "Camera|20", "Attacker", "#Star" for a shared object, or a number.</summary>
    public static CutSceneScriptId Parse(string text)
    {
        if (text.StartsWith('#'))
            return IsHash_Mask | NameHash.Key(text[1..]);
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int number))
            return number;
        var parts = text.Split('|');
        int role = Array.IndexOf(sRoles, parts[0]);
        if (role < 0)
            throw new FormatException($"'{parts[0]}' is no role, only {string.Join(", ", sRoles)}.");
        int index = parts.Length == 1 ? 0 : int.Parse(parts[1], CultureInfo.InvariantCulture);
        return (uint)role << Type_Shift | (uint)index << Id_Shift;
    }

    public override int GetHashCode() => (int)mId;

    public override string ToString() => $"0x{mId:X8}";
}
