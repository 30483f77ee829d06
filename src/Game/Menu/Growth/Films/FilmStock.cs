using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The player's films and means as the server last told them, and the locks as he has set them since.</summary>
public sealed class FilmStock
{
    private Dictionary<int, bool> mFilmLockData = [];
    private FilmDetail? mFilmDetail;

    public FilmStock(FilmInfoData data) => Read(data);

    /// <summary>Tells of the film whose detail has closed.</summary>
    public event Action<EnhanceFilmInfo>? LockSet;

    public IReadOnlyList<EnhanceFilmInfo> Films { get; private set; } = [];

    /// <summary>By level, the experience that takes a film to the next.</summary>
    public IReadOnlyList<int> Needed { get; private set; } = [];
    public int Gold { get; private set; }
    public int Memory { get; private set; }

    public void Read(FilmInfoData data)
    {
        Films = [.. data.MenuFilm.EnhanceFilmList];
        Needed = [.. data.MenuFilm.FilmLevelInfoListList];
        Gold = data.TotalGold;
        Memory = data.TotalMemory;
        mFilmLockData = Films.ToDictionary(film => film.UserFilmId, film => film.IsLocked == 1);
    }

    public EnhanceFilmInfo? GetFilmInfoFromId(int userFilmId) => Films.FirstOrDefault(film => film.UserFilmId == userFilmId);

    public bool GetFilmLock(EnhanceFilmInfo film) => mFilmLockData.GetValueOrDefault(film.UserFilmId, film.IsLocked == 1);

    public bool IsSpare(EnhanceFilmInfo film) => !GetFilmLock(film) && film.IsEquipment != 1;

    /// <param name="covered">
    /// What is hidden meanwhile, from the outside in, for each takes the back key anew as it appears.
    /// </param>
    public void ShowDetail(EnhanceFilmInfo film, params Widget[] covered)
    {
        foreach (var widget in covered)
            widget.IsVisible = false;
        (mFilmDetail ??= new()).OpenPopup(film, GetFilmLock(film), Needed);
        mFilmDetail.cbClose = () =>
        {
            foreach (var widget in covered)
                widget.IsVisible = true;
            RequestFilmLock(film.UserFilmId, mFilmDetail.isLocked);
            LockSet?.Invoke(film);
        };
    }

    private void RequestFilmLock(int userFilmId, bool isLock)
    {
        mFilmLockData[userFilmId] = isLock;
        Calls.ToggleProtection.Send(new() { TargetFilmId = userFilmId, IsLocked = isLock ? 1 : 0 });
    }
}
