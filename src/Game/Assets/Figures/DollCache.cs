/*
 * Holds the dolls of a team and a single helper on two shelves that work alike. Fill empties its
 * shelf, puts up a new dictionary and asks for one doll per distinct id, while a Countdown tells
 * when all have answered. Each answer compares its own dictionary with the present one, and a doll
 * that comes for an older one is released.
 */
namespace Vantrel.Assets;

/// <summary>
/// The dolls of the chosen team and the borrowed one. Of requests that overlap, all get what the last one asked for.
/// </summary>
public sealed class DollCache : IDisposable
{
    public const string DollCacheTag = "DollCache";

    /// <summary>
    /// The shelves use different tags, so a doll that is in both can leave one without touching the
    /// other's resources: doll 12 is DollCache_12 here and DollCache_Helper_12 there.
    /// </summary>
    private readonly Shelf mTeam = new(GenerateDollCacheTag);
    private readonly Shelf mHelper = new(GenerateHelperCacheTag);

    /// <summary>None before the first team is asked for.</summary>
    public Dictionary<int, DollGameObject>? DollList => mTeam.Dolls;

    public DollGameObject? Helper => mHelper.Dolls?.Values.FirstOrDefault();
    public bool IsLoading => mTeam.IsLoading || mHelper.IsLoading;

    public static string GenerateDollCacheTag(int dollId) => $"{DollCacheTag}_{dollId}";

    public static string GenerateHelperCacheTag(int dollId) => $"{DollCacheTag}_Helper_{dollId}";

    public void UpdateDollListAsync(IEnumerable<int> dollIds, Action<Dictionary<int, DollGameObject>>? callback) =>
        mTeam.Fill(dollIds, callback);

    /// <summary>
    /// The shelf gets a single id, so Helper is that doll, or null if its model could not be made.
    /// </summary>
    public void UpdateHelperAsync(int dollId, Action<DollGameObject?>? callback) =>
        mHelper.Fill([dollId], _ => callback?.Invoke(Helper));

    /// <summary>Whoever is not in the team is taken for the helper.</summary>
    public DollGameObject? Find(int dollId) => DollList == null ? null : DollList.GetValueOrDefault(dollId) ?? Helper;

    public void DestroyDollList() => mTeam.Clear();

    public void DestroyHelper() => mHelper.Clear();

    public void UpdateShaderLOD()
    {
        foreach (var (_, doll) in DollList ?? [])
            ShaderLevel.Raise(doll._GameObject);
    }

    public void Dispose()
    {
        DestroyDollList();
        DestroyHelper();
    }

    /// <summary>Dolls that are replaced together, each loaded under a tag of its own.</summary>
    private sealed class Shelf(Func<int, string> tagOf)
    {
        private Action<Dictionary<int, DollGameObject>>? mWaiting;

        /// <summary>
        /// Set as soon as a fill begins and filled doll by doll, so it may be incomplete while
        /// IsLoading is true.
        /// </summary>
        public Dictionary<int, DollGameObject>? Dolls { get; private set; }
        public bool IsLoading { get; private set; }

        private static ResourceManager Resources => ResourceManager.Instance;

        public void Fill(IEnumerable<int> ids, Action<Dictionary<int, DollGameObject>>? callback)
        {
            // Has to be read before Clear, which empties the list. This is how callers of an
            // overtaken fill still get an answer.
            var waiting = mWaiting + callback;
            Clear();
            var dolls = new Dictionary<int, DollGameObject>();
            Dolls = dolls;
            IsLoading = true;
            mWaiting = waiting;
            var loads = new Countdown();
            // A repeated id would be loaded twice, and the second doll would push the first out of
            // the dictionary unreleased.
            foreach (int id in ids.Distinct())
                using (Resources.For(tagOf(id)))
                    Resources.CreateDollAsync(
                        id,
                        loads.Expect<SceneObject?>(doll => Put(dolls, id, doll)),
                        GameConfig.AnimatorType.Battle,
                        0,
                        false
                    );
            // Without ids this runs at once, and the callbacks get an empty dictionary before Fill
            // returns.
            loads.Then(() =>
            {
                // An overtaken fill stays silent, because its callbacks have passed to the next
                // one. After a plain Clear they are not called at all.
                if (dolls != Dolls)
                    return;
                IsLoading = false;
                mWaiting = null;
                waiting?.Invoke(dolls);
            });
        }

        /// <summary>What is still on its way is given back when it comes.</summary>
        public void Clear()
        {
            foreach (var (_, doll) in Dolls ?? [])
                Release(doll);
            Dolls = null;
            IsLoading = false;
            mWaiting = null;
        }

        private void Put(Dictionary<int, DollGameObject> dolls, int id, SceneObject? model)
        {
            // The id is then absent from the dictionary, but the load still counts as answered.
            if (model == null)
                return;
            var doll = new DollGameObject(id, model, model.Layer);
            if (dolls == Dolls)
                dolls[id] = doll;
            else
                Release(doll);
        }

        private void Release(DollGameObject doll)
        {
            // Puts a hidden doll back on its own layer before it is handed over, so that it does
            // not go back invisible.
            doll.SetVisible(true);
            Resources.DestroyGameObject(doll._GameObject);
            Resources.RemoveAllResourcesCacheByTag(tagOf(doll.DollId), false);
        }
    }
}

/// <summary>A doll that is kept for later.</summary>
public sealed record DollGameObject(int DollId, SceneObject _GameObject, int VisibleLayer)
{
    public void SetVisible(bool isVisible) =>
        GameObjectUtility.SetLayer(_GameObject, isVisible ? VisibleLayer : Layers.Invisible, true);
}
