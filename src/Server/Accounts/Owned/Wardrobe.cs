using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>One top or bottom, of a quality from 'a' to 'd'.</summary>
internal sealed class OwnedClothes
{
    public int Number { get; init; }
    public int ClothesId { get; init; }
    public char Quality { get; init; } = 'a';
    public DateTime Date { get; init; }
}

/// <summary>The ids of the parts that a player wears, and the numbers of his own top and bottom among them.</summary>
internal sealed record Look(int Hair, int Face, int Top, int Bottom, int Voice, int TopNumber, int BottomNumber);

/// <summary>What an account has to dress its figure in, and what it wears.</summary>
internal sealed class Wardrobe(Account account) : ISubject
{
    public const int Limit = 300;

    private static readonly Look sPlain = new(Hair: 10011, Face: 20011, Top: 30001, Bottom: 40001, Voice: 3001, 0, 0);
    private static readonly int[] sVeteranHair = [sPlain.Hair, 10112, 10154, 10133];
    private static readonly int[] sReadyTops = [30000, 30002, 39004, 30003, 30004, 30009, 30010, 30012];
    private static readonly int[] sReadyBottoms = [40000, 40002, 49004, 40003, 40004];

    public List<OwnedClothes> Clothes { get; } = [];

    /// <summary>Voices, stamp sets and the styles of hair and faces, each once. A style comes with all its colours.</summary>
    public List<Item> Parts { get; } = [];
    public Look Worn { get; set; } = sPlain;

    /// <summary>By a style of hair or face, the colour in which it was worn last.</summary>
    public Dictionary<int, int> Colours { get; } = [];

    /// <summary>By a number from a request: one that is not the account's is refused.</summary>
    public OwnedClothes this[int number] => Clothes.Find(piece => piece.Number == number) ?? throw Refused.NotOwned("衣装");

    public void Begin()
    {
        if (account.Beginning == Beginning.Resident)
            return;
        Add(new Item(GenericItemType.Ico_Head, sPlain.Hair));
        Add(new Item(GenericItemType.Ico_Face, sPlain.Face));
        Add(new Item(GenericItemType.Ico_Voice, sPlain.Voice));
        foreach (var set in account.World.All<StampSet>().Where(set => set.Given))
            Add(new Item(GenericItemType.Stamp, set.Id));
        Wear(Add(sPlain.Top), Add(sPlain.Bottom));

        if (account.Beginning == Beginning.Ready)
            BeginReady();
        if (account.Beginning == Beginning.Veteran)
            BeginVeteran();
    }

    public bool Has(Item part) => Parts.Contains(AsOwned(part));

    public int LastColourOf(int style) => Colours.GetValueOrDefault(style, style);

    /// <summary>For beginnings and <see cref="Trade"/>; calls grant.</summary>
    public OwnedClothes Add(int clothesId, char quality = 'a')
    {
        int number = account.Realm.NextNumber<OwnedClothes>();
        Clothes.Add(
            new OwnedClothes
            {
                Number = number,
                ClothesId = clothesId,
                Quality = quality,
                Date = account.Clock.Now,
            }
        );
        return Clothes[^1];
    }

    /// <summary>For beginnings and <see cref="Trade"/>; calls grant.</summary>
    public void Add(Item part)
    {
        if (!Has(part))
            Parts.Add(AsOwned(part));
    }

    /// <summary>Under a top that covers the legs, the bottom is still worn but not shown.</summary>
    public void Wear(OwnedClothes top, OwnedClothes bottom) =>
        Worn = Worn with
        {
            Top = top.ClothesId,
            Bottom = account.World.Get<Clothes>(top.ClothesId).Hides == Hidden.Bottom ? 0 : bottom.ClothesId,
            TopNumber = top.Number,
            BottomNumber = bottom.Number,
        };

    public void Wear(Hair hair, Face face, Voice voice)
    {
        Worn = Worn with { Hair = hair.Id, Face = face.Id, Voice = voice.Id };
        Colours[hair.Style] = hair.Id;
        Colours[face.Style] = face.Id;
    }

    private Item AsOwned(Item part) =>
        new(
            part.Kind,
            part.Kind switch
            {
                GenericItemType.Ico_Head => account.World.Get<Hair>(part.Id).Style,
                GenericItemType.Ico_Face => account.World.Get<Face>(part.Id).Style,
                _ => part.Id,
            }
        );

    private void BeginReady()
    {
        for (int i = 0; i < sReadyTops.Length; i++)
        {
            char quality = i == 2 ? 'b' : 'a';
            Add(sReadyTops[i], quality);
            if (i < sReadyBottoms.Length)
                Add(sReadyBottoms[i], quality);
        }
        StockParts(hairstyles: 3, faces: 2, voices: 2);
    }

    private void BeginVeteran()
    {
        const int Pairs = 29;
        const string Qualities = "dcbac";
        var places = account
            .World.All<Clothes>()
            .Where(row => row.Id != sPlain.Top && row.Id != sPlain.Bottom)
            .OrderByDescending(row => row.Rarity)
            .GroupBy(row => row.Place)
            .OrderBy(place => place.Key)
            .Select(place => place.ToList())
            .ToList();
        for (int i = 0; i < Pairs; i++)
            foreach (var place in places)
                Add(place[i % place.Count].Id, Qualities[i % Qualities.Length]);
        Wear(Clothes[2], Clothes[3]);
        StockParts(hairstyles: 7, faces: 4, voices: 7);
        Worn = Worn with { Hair = sVeteranHair[account.Get<Player>().EarlierVeterans % sVeteranHair.Length] };
    }

    private void StockParts(int hairstyles, int faces, int voices)
    {
        var world = account.World;
        AddFirst(hairstyles, GenericItemType.Ico_Head, world.All<Hair>().Select(hair => hair.Style));
        AddFirst(faces, GenericItemType.Ico_Face, world.All<Face>().Select(face => face.Style));
        AddFirst(voices, GenericItemType.Ico_Voice, world.All<Voice>().Select(voice => voice.Id));

        void AddFirst(int count, GenericItemType kind, IEnumerable<int> ids)
        {
            foreach (int id in ids.Distinct().Take(count))
                Add(new Item(kind, id));
        }
    }
}
