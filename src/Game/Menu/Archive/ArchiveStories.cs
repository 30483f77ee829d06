using System.Text.RegularExpressions;
using GameEngine.SharedData;
using Vantrel.Adventure;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Leaves the archive for all scripts of a section, and comes back to where the player was.</summary>
public static class ArchiveStories
{
    private static SharedData Store => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    public static string[] ScriptsOf(int adventureDataType, int masterStoryId)
    {
        var story = AdventureUtil.GenerateStoryIdFromMasterStoryId((EAdventureDataType)adventureDataType, masterStoryId);
        return AdventureUtility.FindAdventureData(new Regex("^" + story.GetSectionId()));
    }

    public static void Play(ArchiveDetailStory story) =>
        Play(ScriptsOf(story.AdventureDataType, story.StoryId), SharedDataKey.ArchiveChapterList, ArchiveDetailPopupType.STORY);

    public static void Play(ArchiveChapter chapter) =>
        Play(ScriptsOf(chapter.AdventureDataType, chapter.ChapterId), SharedDataKey.ArchiveChapter, ArchiveDetailPopupType.NON);

    /// <summary>What was left for the way back from a character's story, or from a chapter. It serves once.</summary>
    public static (ArchiveManeger? FromDetail, ArchiveManeger? FromChapter) TakeSavedManagers() =>
        (Take(SharedDataKey.ArchiveChapterList), Take(SharedDataKey.ArchiveChapter));

    private static ArchiveManeger? Take(int key)
    {
        var saved = Store.Get<ArchiveManeger?>(key, null);
        Store.DeleteKey(key);
        return saved;
    }

    private static void Play(string[] scripts, int key, ArchiveDetailPopupType page)
    {
        if (scripts.Length == 0 || ServiceLocator.Require<LoadingManager>().IsLoading)
            return;
        var saved = new ArchiveManeger
        {
            archiveBoundaryModel = ArchiveManeger.Instance.archiveBoundaryModel,
            archiveDetailPopupType = page,
        };
        ServiceLocator.Require<SoundManager>().StopMusic(false);
        AdventureUtility.StartSceneAdventureList(
            scripts,
            () =>
            {
                // Only now, or a story that was broken off would decide where the next visit begins.
                Store.Set(key, saved);
                CommonUtility.GoTo(MenuArchive.SceneName);
            }
        );
    }
}
