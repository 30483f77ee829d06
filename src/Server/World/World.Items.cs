/*
 * Translates between the item texts in tables and Item values, and finds the name, text and price
 * to show for an item. ParseItem splits off the count, ParseThing reads the kind and id, and Named
 * makes sure that the row exists. CellReader calls ParseItem for item cells, so bad text must end
 * in a FormatException. Describe goes the other way, from an item's kind to its row, and has to
 * agree with sItemKinds on which table a kind belongs to.
 */
using System.Globalization;
using Vantrel.Records;
using static Vantrel.Records.GenericItemType;

namespace Vantrel.Server.Worlds;

internal sealed partial class World
{
    /// <summary>
    /// Prices a doll or her star by grade: grade 3 gives 1500.
    /// </summary>
    private const int StarPricePerGrade = 500;

    /// <summary>
    /// The word before the colon gives the item's kind and the table that its id must be in. Dolls
    /// and stars share one.
    /// </summary>
    private static readonly Dictionary<string, (GenericItemType Kind, Type Row)> sItemKinds = new()
    {
        ["doll"] = (Cha_Icon_c, typeof(Doll)),
        ["star"] = (Cha_Icon_d, typeof(Doll)),
        ["film"] = (Fil_l, typeof(Film)),
        ["clothes"] = (Ico_Avater, typeof(Clothes)),
        ["hair"] = (Ico_Head, typeof(Hair)),
        ["face"] = (Ico_Face, typeof(Face)),
        ["voice"] = (Ico_Voice, typeof(Voice)),
        ["stamps"] = (Stamp, typeof(StampSet)),
    };

    /// <summary>Reads <c>gems*50</c>, <c>doll:1014</c>, <c>film:12*2</c> or <c>clothes:30002c</c>.</summary>
    /// <exception cref="FormatException">The text names nothing in this world.</exception>
    public Item ParseItem(string text) =>
        text.Split('*') switch
        {
            [var thing] => ParseThing(thing),
            [var thing, var count] when Number(count) is > 0 and var number => ParseThing(thing) with { Count = number },
            _ => throw new FormatException($"'{text}' has no proper count."),
        };

    /// <summary>
    /// "is var" matches whatever it gets, so those conditions only bind the row and the kind alone
    /// decides. Only the goods arm can fail and fall through to the exception.
    /// </summary>
    public ItemInfo Describe(Item item) =>
        item.Kind switch
        {
            Cha_Icon_c when Get<Doll>(item.Id) is var doll => new(doll.Name, doll.Line, doll.Grade * StarPricePerGrade),
            Cha_Icon_d when Get<Doll>(item.Id) is var doll => new(
                $"{doll.Name}のスター",
                $"{doll.Name}の輝きのかけら。限界突破に使います。",
                doll.Grade * StarPricePerGrade
            ),
            Fil_l or Fil_s when Get<Film>(item.Id) is var film => new(film.Title, film.Text, film.Price),
            Ico_Avater when Get<Clothes>(item.Id) is var piece => new(
                piece.Name,
                piece.Text,
                QualityOf(item.Quality).Of(piece.Price)
            ),
            Ico_Head when Get<Hair>(item.Id) is var hair => new(hair.Name, "サロンで選べる髪型。", hair.Price),
            Ico_Face when Get<Face>(item.Id) is var face => new(face.Name, "サロンで選べる顔立ち。", face.Price),
            Ico_Voice when Get<Voice>(item.Id) is var voice => new(voice.Name, voice.Text, voice.Price),
            Stamp when Get<StampSet>(item.Id) is var stamps => new(stamps.Name, stamps.Text, stamps.Price),
            _ when FindGoods(item.Kind, item.Id) is { } goods => new(goods.Name, goods.Text, goods.Price),
            _ => throw Missing<Goods>($"{item.Kind} {item.Id}"),
        };

    /// <summary>The name of an item, with the count of several.</summary>
    public string NameOf(Item item) => Describe(item).Name + (item.Count > 1 ? $"×{item.Count}" : "");

    /// <summary>The most that a purse holds of a counted item.</summary>
    public int Limit(Item item) => FindGoods(item.Kind, item.Id)?.Limit ?? Goods.UsualLimit;

    /// <summary>
    /// Goods are keyed by name in their table, so a search by kind and id has to scan. Null means
    /// no match; Limit then uses the usual limit.
    /// </summary>
    public Goods? FindGoods(GenericItemType kind, int id) =>
        All<Goods>().FirstOrDefault(goods => goods.Kind == kind && goods.Id == id);

    public Quality QualityOf(char letter) => Get<Quality>(letter.ToString());

    /// <summary>
    /// Digits only: signs, spaces and numbers too large for an int give null, which the callers
    /// refuse.
    /// </summary>
    private static int? Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;

    private Item ParseThing(string text)
    {
        // Text without exactly one colon is taken whole as the name of goods, such as gems.
        if (text.Split(':') is not [var word, var id])
            return ((Goods)Named(typeof(Goods), text)).Times(1);
        if (!sItemKinds.TryGetValue(word, out var kind))
            throw new FormatException($"'{word}' is none of {string.Join(", ", sItemKinds.Keys)}.");
        char quality = 'a';
        // Digits sort below 'a', so only a lower-case ending counts as quality: 30002c gives 30002
        // and c, while 30002 keeps the default a.
        if (kind.Kind == Ico_Avater && id is [.. var digits, >= 'a' and var letter])
        {
            id = digits;
            quality = ((Quality)Named(typeof(Quality), letter)).Letter;
        }
        int number = Number(id) ?? throw new FormatException($"'{text}' has no proper id.");
        // Called only for its exception when the table has no such row; the item itself carries
        // just the number.
        Named(kind.Row, number);
        return new Item(kind.Kind, number, 1, quality);
    }

    private object Named(Type rowType, object key) =>
        TableOf(rowType).Find(key) ?? throw FaultyRowException.Or(TableOf(rowType), key);
}
