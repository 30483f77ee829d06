/*
 * Loads what the show's prizes need ahead of time and later puts it on the four boards. The
 * constructor and Show both go through PicturesOf, so the pictures asked for ahead are the same
 * ones a prize puts up. Release ends the show's hold on them, and the flag it sets also decides
 * the fate of loads that finish afterwards.
 */
using Vantrel.Assets;
using Vantrel.Records;

namespace Menu;

/// <summary>The boards of one show. Pictures and dolls are made aside during the staging, so that no reveal waits.</summary>
internal sealed class GachaShowPictures
{
    private readonly Dictionary<string, GachaBoard> mBoards;
    private readonly List<Sprite?> mAhead = [];

    private bool mIsReleased;

    public GachaShowPictures(GachaShowObjects objects, IReadOnlyList<GachaPrize> prizes)
    {
        string[] boards = [GachaShowObjects.Card, GachaShowObjects.Serif, GachaShowObjects.Stone, GachaShowObjects.Film];
        mBoards = boards.ToDictionary(path => path, path => new GachaBoard(objects[path]));
        foreach (var (_, load) in prizes.SelectMany(PicturesOf))
            load(KeepAhead);
        // OfType drops the null ids of prizes without a doll, and Distinct lets a doll drawn twice
        // be preloaded once.
        foreach (int dollId in prizes.Select(prize => prize.Doll?.DollId).OfType<int>().Distinct())
            GachaResourcesManager.PreloadDoll(dollId, GachaResourcesManager.ResultDollTag, () => !mIsReleased);
    }

    public void Show(GachaPrize prize)
    {
        foreach (var (board, load) in PicturesOf(prize))
            mBoards[board].Show(load);
    }

    public void Park()
    {
        foreach (var board in mBoards.Values)
            board.Park();
    }

    public void Release()
    {
        // Set before the list is emptied, because KeepAhead then unloads a late sprite instead of
        // adding it to a list that has already been cleared.
        mIsReleased = true;
        foreach (var board in mBoards.Values)
            board.Clear();
        foreach (var sprite in mAhead)
            ResourceManager.Instance.UnloadSimpleObject(sprite);
        mAhead.Clear();
    }

    /// <summary>
    /// A doll gives one to three pictures: a duplicate of top grade has card, stone and serif, a
    /// new one below that grade only the card.
    /// </summary>
    private static IEnumerable<(string Board, PictureLoad Load)> PicturesOf(GachaPrize prize)
    {
        var pictures = ResourceManager.Instance;
        if (prize.Film is { } film)
            yield return (GachaShowObjects.Film, done => pictures.GetFilmBigIconAsync(film.FilmId, done));
        if (prize.Doll is not { } doll)
            yield break;
        yield return (GachaShowObjects.Card, done => pictures.GetDollCardIllustNamePictureAsync(doll.DollId, done));
        if (prize.IsOverlapping)
            yield return (GachaShowObjects.Stone, done => pictures.GetStarIconAsync(doll.DollId, done));
        if (prize.Grade >= GachaRules.TopGrade)
            yield return (GachaShowObjects.Serif, done => pictures.GetGachaSerifImgAsync(doll.DollId, done));
    }

    private void KeepAhead(Sprite? sprite)
    {
        if (mIsReleased)
            ResourceManager.Instance.UnloadSimpleObject(sprite);
        else
            mAhead.Add(sprite);
    }
}
