using Vantrel.Records;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>
/// Plays residents, guests and absent people. It has only the referee's moves, and leaves people the best of them.
/// </summary>
internal sealed class Computer(Referee referee)
{
    private const int TenthLinkWait = 8;
    private const int FirstShot = 6;
    private const int ShotInterval = 3;
    private const int KeptShots = 3;
    private const int LastCall = 5;
    private const int TargetsCompared = 3;
    private const int FewInFront = 4;
    private const float TacticsChance = 0.6f;
    private const float CheerChance = 0.15f;
    private const float HealChance = 0.3f;
    private const float ReturnChance = 0.02f;
    private const float LowHp = 0.35f;
    private const float Hurt = 0.8f;

    private readonly GuildBattle mBattle = referee.Battle;

    private Dice Dice => mBattle.Dice;
    private int Now => mBattle.Second;

    /// <summary>It waits a whole pause, in which somebody whose connection broke is back.</summary>
    public void TakeOver(Member member)
    {
        int now = Math.Max(Now, 0);
        member.EarliestTurn = now + member.Pause.Shortest;
        member.NextTurn = now + Dice.Between(member.Pause.Shortest, member.Pause.Longest);
    }

    /// <summary>One second. The clubs take turns at going first.</summary>
    public void Play()
    {
        if (mBattle.CoreAttack is { } attack)
            Rush(attack);
        foreach (var member in mBattle.Sides[Now % 2].Members.Concat(mBattle.Sides[1 - Now % 2].Members).Where(IsMine))
        {
            if (mBattle.CoreAttack?.Team == 1 - member.Team)
                Cheer(member);
            else if (!member.IsInFront)
                ComeBack(member);
            else if (mBattle.CoreAttack == null && IsDue(member) && !HoldsBack(member))
                TakeTurn(member);
        }
    }

    // The duel of somebody whose connection broke may still come in.
    private static bool IsMine(Member member) => !member.IsPresent && member.Duel == null;

    private void Cheer(Member member)
    {
        if (referee.CanCheer(member) && Dice.Comes(CheerChance))
            referee.Cheer(member);
    }

    // Like a person, it takes a while to notice that the wait is over; but not when there is a core to rush.
    private void ComeBack(Member member)
    {
        if (Now < member.WaitsUntil || mBattle.CoreAttack == null && !Dice.Comes(ReturnChance))
            return;
        referee.Recover(member, goesForward: true);
    }

    private void Rush(CoreAttack attack)
    {
        var side = mBattle.Sides[attack.Team];
        int since = Now - attack.Began - FirstShot;
        bool keepsShots =
            attack.ShotsLeft <= KeptShots && attack.Ends - Now > LastCall && side.Members.Any(member => member.IsPresent);
        if (since < 0 || since % ShotInterval != 0 || keepsShots)
            return;
        var shooter = Dice.Shuffled(side.Front.Where(IsMine)).Find(member => HasItems(member) || CanPay(member));
        if (shooter == null)
            return;
        Refresh(shooter);
        referee.Attack(shooter, [.. Choose(shooter).Select(doll => doll.Id)], defenderId: 0, takesForCoreAttack: true);
    }

    // When the other club's front row is about to fall, nobody waits longer than he has to.
    private bool IsDue(Member member) =>
        Now >= member.NextTurn || Now >= member.EarliestTurn && mBattle.Against(member).Front.Count() <= FewInFront;

    private bool HoldsBack(Member member)
    {
        var side = mBattle.SideOf(member);
        return side.Chain.GivesShotTo(member)
            && Now < side.Chain.Linked + TenthLinkWait
            && side.Front.Any(person =>
                person.IsPresent && person.Duel == null && side.Chain.GivesShotTo(person) && CanPay(person)
            );
    }

    private void TakeTurn(Member member)
    {
        TakeOver(member);
        Refresh(member);
        if (member.Hp < LowHp * member.MaxHp && member.Bp >= 2 * referee.Kind.HealBp && Dice.Comes(HealChance))
            referee.Heal(member);
        if (!CanPay(member) || IsBeaten(member))
        {
            referee.Rest(member);
            return;
        }
        var target = ChooseTarget(member);
        if (target != null && Dice.Comes(TacticsChance))
            UseTactics(member, target);
        if (target == null && !referee.WouldShoot(member))
            return;

        var dolls = Choose(member);
        var shot = referee.Attack(member, [.. dolls.Select(doll => doll.Id)], target?.Id ?? 0, takesForCoreAttack: false);
        if (shot != null || target == null)
            return;
        var (own, other) = new Blows(referee).Duel(member, dolls, target);
        referee.Settle(member, target, own, other);
    }

    // The last few of a row take all the blows, and give up sooner.
    private bool IsBeaten(Member member) =>
        member.Hp < (mBattle.SideOf(member).Front.Count() > FewInFront ? LowHp : Hurt) * member.MaxHp;

    // Whoever was here may come back, and finds his items as he has left them.
    private void Refresh(Member member)
    {
        if (HasItems(member) && referee.BpCost(member, Strongest(member).Take(Referee.MostDolls)) > member.Bp)
            referee.UseItem(member);
    }

    private static bool HasItems(Member member) => member.Items > 0 && !member.WasPresent;

    private static IEnumerable<Duelist> Strongest(Member member) =>
        member.Living.OrderByDescending(doll => doll.Fighter.Status.Atk);

    private bool CanPay(Member member) => Choose(member).Count > 0;

    private List<Duelist> Choose(Member member)
    {
        List<Duelist> dolls = [];
        foreach (var doll in Strongest(member))
            if (dolls.Count < Referee.MostDolls && referee.BpCost(member, [.. dolls, doll]) <= member.Bp)
                dolls.Add(doll);
        return dolls;
    }

    private Member? ChooseTarget(Member member)
    {
        var free = mBattle.Against(member).Front.Where(other => !IsSpared(other));
        return Dice.Shuffled(free).Take(TargetsCompared).MinBy(other => other.Hp);
    }

    // Not for ever, or a club that never ends its duels could not be rushed.
    private bool IsSpared(Member member) =>
        mBattle.Members.Any(one => Now < one.Duel?.SparedUntil && (one == member || one.Duel.Defender == member.Id));

    private void UseTactics(Member member, Member target)
    {
        var usable = member
            .Tactics.Index()
            .Where(one => referee.CanAfford(member, one.Item) && IsOfUse(member, one.Item))
            .ToList();
        if (usable.Count > 0)
            referee.UseTactics(member, Dice.OneOf(usable).Index, target.Id);
    }

    private bool IsOfUse(Member member, KnownTactics known) =>
        referee.RowOf(known).Arts[0].Art.Verb != EVerbCode.Heal || member.Hp < Hurt * member.MaxHp;
}
