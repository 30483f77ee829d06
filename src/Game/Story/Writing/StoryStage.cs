/*
 * Keeps who is on the stage while a story is read, and writes that state as character data. Enter,
 * Change and Leave read their words from a step and fail with a FormatException when someone is
 * absent or unknown; Enter and Change end in Show, which insists that the picture exists. Each of
 * them puts a new array into Actors instead of altering the old one, so an array taken earlier
 * still shows the earlier stage.
 */
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Who stands where and how at one point of a story's text.</summary>
internal sealed class StoryStage(StoryCatalogue catalogue)
{
    private static readonly Dictionary<string, int> sPlaces = new()
    {
        ["left"] = 16,
        ["left2"] = 17,
        ["centre"] = 2,
        ["centre2"] = 18,
        ["right2"] = 1,
        ["right"] = 0,
    };

    /// <summary>Character 0 means an empty place; any other id without pictures of its own shows it.</summary>
    private const int StandIn = 3999;

    public Actor[] Actors { get; set; } = [];

    public Actor? Find(string name) => Array.Find(Actors, actor => actor.Name == name);

    /// <summary>A place by its name, or by that of whoever stands there.</summary>
    public int PlaceOf(string word) =>
        sPlaces.TryGetValue(word, out int place)
            ? place
            : Find(word)?.Place ?? throw new FormatException($"'{word}' is no place and nobody on the stage.");

    public void Enter(AdvArguments words)
    {
        string name = words.Word();
        var actor = new Actor(name, catalogue.Id("cast", name), PlaceOf(words.Word()));
        // Whoever stood in that place goes, and so does an earlier entry of the same name, which
        // keeps names and places unique. The actor must be in the array before Change, which looks
        // it up by name.
        Actors = [.. Actors.Where(other => other.Name != name && other.Place != actor.Place), actor];
        Change(name, words);
    }

    /// <summary>Reads a pose and a face, both of which may be left out.</summary>
    public void Change(string name, AdvArguments words)
    {
        // The two defaults differ: without a pose the present one stays, without a face it goes
        // back to 0.
        int pose = words.Option("pose", $"{Present(name).Pose}").Int(0, sbyte.MaxValue);
        Show(Present(name) with { Pose = pose, Face = words.HasMore ? catalogue.Id("face", words.Word()) : 0 });
    }

    public void Leave(AdvArguments words)
    {
        do
        {
            string name = words.Word();
            // Present makes leaving an error for anyone who is not there, also for a name given
            // after "all".
            Actors = name == "all" ? [] : [.. Actors.Except([Present(name)])];
        } while (words.HasMore);
    }

    public void Show(Actor actor)
    {
        if (!catalogue.Has(actor.Sheet))
            throw new FormatException($"{actor.Name} has no picture for this pose and face: {actor.Sheet}.");
        // Replaces by name and keeps the order, which is also the order that Write puts out.
        Actors = Array.ConvertAll(Actors, other => other.Name == actor.Name ? actor : other);
    }

    public List<AdvCharacterDataGenerator> Write() =>
        [
            .. Actors.Select(actor => new AdvCharacterDataGenerator
            {
                TextureId = actor.Id == 0 ? StandIn : actor.Id,
                PoseId = actor.Pose,
                PositionId = actor.Place,
                FacialId = actor.Face,
            }),
        ];

    private Actor Present(string name) => Find(name) ?? throw new FormatException($"{name} is not on the stage.");

    internal sealed record Actor(string Name, int Id, int Place, int Pose = 0, int Face = 0)
    {
        public string Body => AdventureCharacterFactory.GetBodyPath(Id, Pose);
        public string Sheet => AdventureCharacterFactory.GetFacialPath(Id, Pose, Face);
    }
}
