using Vantrel.Records;

namespace Vantrel.Server.Worlds;

/// <summary>So many of one thing: a price, a reward, a present. Only clothes have a quality.</summary>
internal readonly record struct Item(GenericItemType Kind, int Id, int Count = 1, char Quality = 'a')
{
    public static Item Gems(int count) => new(GenericItemType.Ico_Main, 1001, count);

    public static Item Money(int count) => new(GenericItemType.Ico_Main, 1002, count);

    public static Item ArchiveCoins(int count) => new(GenericItemType.Ico_Main, 1005, count);

    public static Item CosmoPoints(int count) => new(GenericItemType.Ico_Main, 1007, count);

    public static Item WheelTicket => new(GenericItemType.Ico_Main, 1051);
    public static Item VipKey => new(GenericItemType.Ico_Main, 1052);

    public static Item Doll(int id) => new(GenericItemType.Cha_Icon_c, id);

    public static Item Star(int dollId, int count = 1) => new(GenericItemType.Cha_Icon_d, dollId, count);

    public static Item Film(int id, int count = 1) => new(GenericItemType.Fil_l, id, count);

    public static Item Clothes(int id, char quality = 'a') => new(GenericItemType.Ico_Avater, id, 1, quality);
}

/// <summary>What players are told of an item, and what one of it is worth in money.</summary>
internal readonly record struct ItemInfo(string Name, string Text, int Price);

/// <summary>A thing that is only counted. Tables name it by its code.</summary>
/// <param name="Amount">What one gives when it is used: AP or experience.</param>
[Table("World/items")]
internal sealed record Goods(
    string Code,
    GenericItemType Kind,
    [Unique(within: nameof(Kind))] int Id,
    string Name,
    string Text,
    int Price,
    int Limit = Goods.UsualLimit,
    int Amount = 0
)
{
    public const int UsualLimit = 9999;

    public Item Times(int count) => new(Kind, Id, count);

    public bool Is(Item item) => item.Kind == Kind && item.Id == Id;
}
