using Vantrel.Assets;
using Vantrel.Records;

namespace Menu;

/// <summary>A line of the history.</summary>
public sealed record GachaHistoryEntry(Icon Icon, string Name, string GachaName, DateTime GetDate, int ResultIndex);

/// <summary>What one visit of the gacha knows: the sets, the history and the last draw.</summary>
public class MenuGachaStorage(GachaViewInfoData top) : IService
{
    /// <summary>The set on the carousel's page.</summary>
    public int gachaSetId { get; set; }

    public GachaViewInfoData GetData { get; private set; } = top;
    public GachaResultData GetResultData { get; private set; } = new();

    /// <summary>Those of the last draw, dolls and films in the order in which they came.</summary>
    public IReadOnlyList<GachaPrize> Results { get; private set; } = [];

    public int Gems => GetData.FreeChargeItemNum + GetData.PayChargeItemNum;

    /// <summary>The newest first.</summary>
    public IEnumerable<GachaHistoryEntry> History =>
        GetData
            .GachaHistoryListList.Select(EntryOf)
            .Concat(GetData.GachaHistoryFilmListList.Select(EntryOf))
            .OrderByDescending(entry => (entry.GetDate.Ticks / TimeSpan.TicksPerSecond, entry.ResultIndex));

    public void Store(GachaResultData result)
    {
        GetResultData = result;
        GetData = result.GachaViewInfo;
        var prizes = result.GachaResultList.Select(GachaPrize.Of).Concat(result.FilmResultList.Select(GachaPrize.Of));
        Results = [.. prizes.OrderBy(prize => prize.ResultIndex)];
    }

    private static GachaHistoryEntry EntryOf(GachaDollData doll) =>
        new(Icon.Doll(doll.DollId, doll.Rarity), doll.Name, doll.GachaName, doll.GetDate, doll.ResultIndex);

    private static GachaHistoryEntry EntryOf(GachaFilmData film) =>
        new(Icon.Film(film.FilmId), film.Name, film.GachaName, film.GetDate, film.ResultIndex);
}
