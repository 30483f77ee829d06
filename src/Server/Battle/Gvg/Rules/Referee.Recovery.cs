using Vantrel.Records;

namespace Vantrel.Server.Battle.Gvg;

// The two rows, and all that brings HP and BP back.
internal sealed partial class Referee
{
    /// <summary>Only cheers take a member past his own maximum, up to here.</summary>
    private const int HighestBp = 999;

    public void Rest(Member member)
    {
        RequireRunning();
        if (!member.IsInFront)
            return;
        member.IsInFront = false;
        member.WaitsUntil = Now + Kind.Rest.Time;
        CheckCores();
    }

    /// <summary>A rest that he leaves early gives nothing.</summary>
    public void GoForward(Member member)
    {
        RequireRunning();
        Require(!member.IsBroken, "ブレイク中は前衛にもどれません。");
        member.IsInFront = true;
        member.WaitsUntil = null;
    }

    /// <summary>Completes a wait that is over. Never refuses.</summary>
    /// <returns>Whether there is nothing left to wait for.</returns>
    public bool Recover(Member member, bool goesForward)
    {
        if (Now < member.WaitsUntil)
            return false;
        if (!Battle.IsRunning)
            return true;
        CompleteWait(member);
        member.IsInFront |= goesForward;
        return true;
    }

    public void UseItem(Member member)
    {
        RequireRunning();
        Require(member.Items > 0 && member.Bp < Kind.MaxBp, "回復アイテムを使えません。");
        member.Items--;
        member.Bp = Kind.MaxBp;
    }

    public void Heal(Member member)
    {
        RequireRunning();
        Require(member.Bp >= Kind.HealBp && member.Hp < member.MaxHp, "HPを回復できません。");
        member.Bp -= Kind.HealBp;
        member.WaitsUntil = null;
        FillHp(member);
    }

    public bool CanCheer(Member member) =>
        Battle.CoreAttack?.Team == 1 - member.Team && !(Now - member.LastCheer < Kind.CheerWait);

    public void Cheer(Member member)
    {
        Require(CanCheer(member), "今は応援できません。");
        member.LastCheer = Now;
        member.Support++;
        member.Bp = Math.Min(member.Bp + Kind.CheerBp, HighestBp);
        foreach (var doll in member.Dolls)
            doll.AddBurst(Kind.CheerBurst);
        Report(member, EGvgChatActionId.Cheer, "仲間を応援した");
    }

    private static void FillHp(Member member)
    {
        foreach (var doll in member.Dolls)
            doll.Hp = doll.MaxHp;
    }

    private void CompleteWait(Member member)
    {
        if (member.WaitsUntil == null)
            return;
        int gain = (int)MathF.Round((member.IsBroken ? Kind.Break : Kind.Rest).BpShare * Kind.MaxBp);
        member.Bp = Math.Max(member.Bp, Math.Min(member.Bp + gain, Kind.MaxBp));
        member.WaitsUntil = null;
        FillHp(member);
    }

    // With the BP of their waits, or they would all have to rest again at once.
    private void BringBack(Side side)
    {
        foreach (var member in side.Members)
        {
            CompleteWait(member);
            FillHp(member);
            member.IsInFront = true;
        }
    }
}
