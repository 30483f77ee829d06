namespace Vantrel.Server.Battle.Gvg;

/// <summary>What a duel has come to for one of its two sides.</summary>
internal sealed class Tally(DollTally[] dolls)
{
    public DollTally[] Dolls => dolls;

    /// <summary>With all bonuses and the points for kills.</summary>
    public int Points { get; set; }

    /// <summary>The damage done to the other side.</summary>
    public int Dealt { get; set; }
}

/// <summary>What a duel does to one doll. Negative damage heals.</summary>
internal sealed class DollTally(Duelist doll)
{
    public Duelist Doll => doll;
    public int Damage { get; set; }
    public int Burst { get; set; }

    public int HpLeft => doll.Hp - Damage;
}
