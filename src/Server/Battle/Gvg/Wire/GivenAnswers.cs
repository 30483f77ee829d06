namespace Vantrel.Server.Battle.Gvg;

/// <summary>The answers that a game has had, by request id, so that a request that comes twice is carried out once.</summary>
internal sealed class GivenAnswers
{
    /// <summary>A game asks again only for what it is still waiting for.</summary>
    private const int MostKept = 32;

    private readonly HashSet<int> mIds = [];
    private readonly Queue<(int Id, byte[] Package)> mLast = [];

    public bool Has(int requestId) => mIds.Contains(requestId);

    public byte[]? Find(int requestId) => mLast.FirstOrDefault(answer => answer.Id == requestId).Package;

    public void Add(int requestId, byte[] package)
    {
        // 0 is no id, and may come any number of times.
        if (requestId == 0)
            return;
        mIds.Add(requestId);
        mLast.Enqueue((requestId, package));
        if (mLast.Count > MostKept)
            mLast.Dequeue();
    }

    public void Forget()
    {
        mIds.Clear();
        mLast.Clear();
    }
}
