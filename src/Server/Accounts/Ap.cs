namespace Vantrel.Server.Accounts;

/// <summary>
/// The stamina that quests cost. One comes back each minute up to the level's maximum; items may lift it above.
/// </summary>
internal sealed class Ap(Account account) : ISubject
{
    private static readonly TimeSpan sStep = TimeSpan.FromMinutes(1);

    public int Kept { get; private set; }

    /// <summary>Up to when the minutes are counted. It never moves back, so that no minute counts twice.</summary>
    public DateTime Since { get; private set; }

    public int Max => account.Get<Player>().LevelRow.MaxAp;

    public int Value
    {
        get
        {
            Recover();
            return Kept;
        }
    }

    public void Begin()
    {
        Kept = account.Beginning == Beginning.Ready ? Max - Max / 3 : Max;
        Since = account.Clock.Now;
    }

    public void Spend(int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (Value < amount)
            throw Refused.Lacking("AP");
        if (Kept >= Max && account.Clock.Now > Since)
            Since = account.Clock.Now;
        Kept -= amount;
    }

    public void Add(int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        Kept = checked(Value + amount);
    }

    public void Recover()
    {
        long minutes = Math.Max(0, (account.Clock.Now - Since).Ticks / sStep.Ticks);
        Since = Since.AddTicks(minutes * sStep.Ticks);
        if (Kept < Max)
            Kept = (int)Math.Min(Max, Kept + minutes);
    }
}
