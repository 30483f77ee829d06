using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Stories as the menus meet them.</summary>
public static class AdventureUtil
{
    /// <summary>What the tables' number of a story says after its type, in pairs of digits.</summary>
    public static int[] CalcStoryId(int masterStoryId) =>
        [masterStoryId / 1_000_000 % 100, masterStoryId / 10_000 % 100, masterStoryId / 100 % 100, masterStoryId % 100];

    public static StoryId GenerateStoryIdFromMasterStoryId(int masterStoryId) => StoryId.FromMaster(masterStoryId);

    public static StoryId GenerateStoryIdFromMasterStoryId(EAdventureDataType storyType, int masterStoryId) =>
        StoryId.FromMaster(masterStoryId, storyType);

    /// <summary>Plays how the player meets these dolls, one after the other, and leaves the screen as it found it.</summary>
    public static void StartDollAdventure(IReadOnlyList<int> dollIds, Action? onStart, Action? onFinished)
    {
        var backKey = ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey;
        var hud = ServiceLocator.Require<GuiManager>().Root_Hud;
        var camera = Camera.RequireMain().Transform;
        var position = camera.LocalPosition;
        var rotation = camera.LocalRotation;
        backKey.EnablePressedCallback = false;
        onStart?.Invoke();
        hud.IsVisible = false;
        var restoreBars = Bars.HideForAWhile();
        PlayFrom(0);

        void PlayFrom(int index)
        {
            if (index < dollIds.Count)
                AdventureUtility.StartAdventure($"Encounter_{dollIds[index]}_00_00_00_00", () => PlayFrom(index + 1));
            else
                Finish();
        }

        void Finish()
        {
            camera.LocalPosition = position;
            camera.LocalRotation = rotation;
            hud.IsVisible = true;
            restoreBars();
            backKey.EnablePressedCallback = true;
            onFinished?.Invoke();
        }
    }

    /// <summary>Shows or hides all of a loaded scene.</summary>
    public static void SetActiveScene(string sceneName, bool isActive)
    {
        foreach (var root in App.Scenes.Get(sceneName)?.Roots.ToArray() ?? [])
            root.SetActive(isActive);
    }
}
