using System.Collections;

namespace Vantrel.Battle.Gvg;

public partial class GvgBattleManager
{
    /// <summary>Is never entered, since its work is done before the battle, while the player is still in the arena.</summary>
    public class State_PreloadResource : GvgState
    {
        /// <summary>Asks for the scripts of all scenes, one set in each frame.</summary>
        /// <param name="isWanted">Once it is false, nothing more is loaded or reported.</param>
        public static void Preload(Func<bool> isWanted, Action onLoaded) =>
            VantrelAsyncUtility.RunAsyncTask_Coroutine(LoadScripts(isWanted, onLoaded));

        private static IEnumerator LoadScripts(Func<bool> isWanted, Action onLoaded)
        {
            foreach (var set in GvgScripts.Preloaded)
            {
                if (!isWanted())
                    yield break;
                using (Resources.For(GvgBattlePreloader.CacheTag))
                    set.Preload();
                yield return null;
            }
            while (IsLoading)
                yield return null;
            if (isWanted())
                onLoaded();
        }
    }
}
