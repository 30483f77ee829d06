/*
 * Turns the words of a story's command into the values that the script stores, and refuses those
 * that name nothing. Resolve looks a word up on the stage, among the labels or in the catalogue,
 * and throws when it gets null. On the way it adds the files to be loaded to the story's list. A
 * voice is searched in the sheet resolved last, so the doll or sheet must be read before the
 * voice.
 */
using System.Globalization;
using Vantrel.Assets;

namespace Vantrel.Adventure;

/// <summary>Arguments as stories write them: by name, and only of things that exist. What must be loaded is noted down.</summary>
internal sealed class StoryArguments(IEnumerable<string> words, StoryBuilder story, bool isInline) : AdvArguments(words)
{
    /// <summary>The sheet in which a voice is looked for.</summary>
    private string mSheet = "";

    private StoryCatalogue Catalogue => story.Catalogue;

    /// <summary>
    /// Arguments that are not inline pass through Half, which turns 0.1 into about 0.09998; 0.11
    /// becomes about 0.10999 and stays above 0.1.
    /// </summary>
    public override float Interval() =>
        (isInline ? base.Interval() : (float)(Half)Seconds()) switch
        {
            < AdvRepeatSEController.ShortestInterval => throw new FormatException(
                "The player refuses so short an interval. A line of its own stores 0.1 as a little less: write 0.11."
            ),
            var seconds => seconds,
        };

    protected override string Resolve(AdvThing thing, string word)
    {
        // Each arm gives the value to store, or null for a thing that does not exist. That value
        // can differ from what was looked up: music 7 is sought as Music/007 but stored as 7.
        string? found = thing switch
        {
            AdvThing.Slot => Text(story.Stage.PlaceOf(word)),
            AdvThing.Label => Text(story.TurnNumberOf(word)),
            AdvThing.Background => Catalogue.Find("background", word) is { } id
            && Preloaded(AssetKind.Background.Of([Catalogue.Id("background", word)]))
                ? id
                : null,
            AdvThing.Clip => ClipOf(word),
            AdvThing.Picture or AdvThing.Movie => Preloaded(word) ? word : null,
            AdvThing.Object => Preloaded(AdvCommand_PlaySpine.Folder + word) ? word : null,
            AdvThing.Scene => Catalogue.Has(word) ? word : null,
            AdvThing.PreloadedScene => Preloaded(word, AdventureScript.SceneEnding) ? word : null,
            AdvThing.Music => Catalogue.HasSheet($"Music/{word.PadLeft(3, '0')}") ? word : null,
            AdvThing.Sound => Catalogue.HasCue("SoundEffect/System", word) ? word : null,
            AdvThing.Doll => Catalogue.Find("cast", word) is { } doll && OpensSheet($"Voice/StoryVoice/{doll}") ? doll : null,
            AdvThing.VoiceSheet => OpensSheet($"Voice/Adventure/{word}") ? word : null,
            _ => Catalogue.HasCue(mSheet, word) ? word : null,
        };
        return found ?? throw new FormatException($"There is no {NounOf(thing)} '{word}'.");
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Fills the error message; a kind without a case of its own gives its name in small letters,
    /// such as "slot".
    /// </summary>
    private static string NounOf(AdvThing thing) =>
        thing switch
        {
            AdvThing.PreloadedScene => "scene",
            AdvThing.Doll or AdvThing.VoiceSheet => "sheet of voices for",
            _ => $"{thing}".ToLowerInvariant(),
        };

    private string? ClipOf(string word)
    {
        // A word without an entry is tried as the clip's own name.
        string clip = Catalogue.Find("effect", word) ?? word;
        return Catalogue.HasClip(AdvCommand_Animation.PathOf(clip)) ? clip : null;
    }

    private bool OpensSheet(string path)
    {
        mSheet = path;
        return Catalogue.HasSheet(path);
    }

    /// <summary>
    /// The ending goes into the list of files but not into the check, which asks for the bare path.
    /// </summary>
    private bool Preloaded(string path, string ending = "")
    {
        story.Files.Add(path + ending);
        return Catalogue.Has(path);
    }
}
