namespace Vantrel.Server.Battle.Gvg;

/// <summary>A club's run of attacks, each by another member than the one before.</summary>
internal sealed class Chain
{
    private const int LinksToShot = 10;
    private const int Remembered = 5;

    public int Count { get; set; }
    public int Longest { get; set; }

    /// <summary>The ids of those who made the last links, the newest first.</summary>
    public List<int> Makers { get; } = [];

    /// <summary>The second of the last link.</summary>
    public int Linked { get; set; }
    public int LatestDamage { get; set; }

    /// <summary>Whether his attack would make a tenth link, which is a shot at the core.</summary>
    public bool GivesShotTo(Member member) => Count % LinksToShot == LinksToShot - 1 && !EndsWith(member);

    public void Link(Member member, int second)
    {
        if (EndsWith(member))
            return;
        Longest = Math.Max(Longest, ++Count);
        Linked = second;
        Makers.Insert(0, member.Id);
        if (Makers.Count > Remembered)
            Makers.RemoveAt(Remembered);
    }

    public void Break()
    {
        Count = 0;
        LatestDamage = 0;
        Makers.Clear();
    }

    private bool EndsWith(Member member) => Makers.Count > 0 && Makers[0] == member.Id;
}
