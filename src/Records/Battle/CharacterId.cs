namespace Vantrel.Records;

/// <summary>Names one character within a battle: its side, its kind, the member it belongs to and its own number.</summary>
public readonly record struct CharacterId
{
    public static readonly CharacterId None = new(-1);

    private readonly short mId;

    public CharacterId(short id) => mId = id;

    public CharacterId(int teamId, int mainId, int subId, ECharacterType characterType) =>
        mId = (short)(teamId << 15 | ((int)characterType & 7) << 12 | (mainId & 15) << 8 | subId & 255);

    public int Id => mId;

    public int TeamId => mId < 0 ? 1 : 0;

    public ECharacterType CharacterType => (ECharacterType)(mId >> 12 & 7);

    public int MainId => mId >> 8 & 15;

    public int SubId => mId & 255;

    public static explicit operator int(CharacterId id) => id.mId;

    public static explicit operator short(CharacterId id) => id.mId;

    public static explicit operator CharacterId(int id) => new((short)id);

    public static explicit operator CharacterId(short id) => new(id);

    public override string ToString() => $"{TeamId:D1}{(int)CharacterType:D1}{MainId:D2}{SubId:D2}";

    /// <summary>How a character takes part; an enemy's id carries its enemy type here instead.</summary>
    public enum ECharacterType
    {
        Normal,
        NormalGuest,
        FriendGuest,
        SystemGuest,
        Number,
    }
}
