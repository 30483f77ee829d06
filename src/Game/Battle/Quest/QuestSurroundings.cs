using System.Collections;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>
/// All that a quest battle needs beside its rules and cut scenes. As it stands: no models, field, screen, sound, disk or server.
/// </summary>
public class QuestSurroundings
{
    public BattleModels Models { get; init; } = new EmptyModels();

    /// <summary>Whether the battle is kept on the device, so that it can be resumed.</summary>
    public bool KeepsSaves { get; init; }

    /// <summary>True while something that was asked for is on its way.</summary>
    public virtual bool IsLoading => false;

    /// <summary>They stay hidden until the battle shows one.</summary>
    public virtual void LoadFields(IEnumerable<string> names) { }

    /// <summary>Tells the server that a new battle starts.</summary>
    public virtual void AnnounceStart(Action onAccepted, Action onRefused) => onAccepted();

    public virtual void ClearScreen() { }

    public virtual BattleGui? CreateGui() => null;

    public virtual void OnGuiInitialized(QuestBattleManager battle) { }

    public virtual void PreloadForTurns() { }

    public virtual void PlayMusic(string id) { }

    /// <summary>Plays a sound that belongs to no character.</summary>
    public virtual void PlaySound(string cueName) { }

    /// <summary>Plays the piece of a story that belongs before or after a wave, if there is one.</summary>
    public virtual void PlayStory(StoryId story, int sequenceId, Action onFinished) => onFinished();

    /// <summary>The battle is won and saved; its last scene begins.</summary>
    public virtual void ReportClear(QuestBattleManager battle) { }

    /// <summary>The last scene is ready for the result.</summary>
    public virtual void ShowResult(QuestBattleManager battle) { }

    /// <summary>The player has given up.</summary>
    public virtual void Leave() { }

    /// <summary>Lets go of what the battle has used, once that is gone.</summary>
    public virtual IEnumerator Close(IEnumerable<string> fieldNames)
    {
        yield break;
    }
}
