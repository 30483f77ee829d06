namespace Vantrel.Server.Battle.Gvg;

/// <summary>All that there is to know of one battle, as plain data. The <see cref="Referee"/> moves it on.</summary>
internal sealed class GuildBattle
{
    public int Id { get; init; }

    /// <summary>The code of its <see cref="BattleKind"/>.</summary>
    public required string Kind { get; init; }
    public required Dice Dice { get; init; }
    public required Side[] Sides { get; init; }

    /// <summary>When its clock shows 0, by the world's. None while it waits for somebody.</summary>
    public DateTime? Zero { get; set; }

    /// <summary>The last whole second that has been played; negative during the countdown.</summary>
    public int Second { get; set; }
    public CoreAttack? CoreAttack { get; set; }
    public bool IsOver { get; set; }

    public bool IsRunning => Second >= 0 && !IsOver;
    public IEnumerable<Member> Members => Sides.SelectMany(side => side.Members);
    public Member Mvp => Members.OrderByDescending(member => member.Score).First();

    public Side SideOf(Member member) => Sides[member.Team];

    public Side Against(Member member) => Sides[1 - member.Team];

    /// <summary>By a character id from outside.</summary>
    public Member? Find(int id) => Members.FirstOrDefault(member => member.Id == id);

    /// <summary>One who is known to be in it.</summary>
    public Member Get(int id) => Members.First(member => member.Id == id);

    /// <summary>The place of a player or resident.</summary>
    public Member? PlaceOf(int userId) => Members.FirstOrDefault(member => member.UserId == userId);

    /// <summary>A tie is a win for both.</summary>
    public bool HasWon(int team) => Sides[team].Score >= Sides[1 - team].Score;
}

/// <summary>A club's rush on the other's bare core.</summary>
internal sealed class CoreAttack
{
    public int Team { get; init; }
    public int Began { get; init; }
    public int Ends { get; init; }
    public int ShotsLeft { get; set; }
}
