/*
 * Runs a real battle frame by frame for tests and watches what the camera shows. The constructor
 * fills a team on the server, enters the quest, subscribes to every character's health and waits
 * for the player's first turn. Plays then starts an action, lets Film run it to its end and checks
 * that the battle is as before. Film looks for loose effects in each frame, while the health
 * callbacks note blows out of the picture in mUnseen, which Plays reads. Fight and Queue are
 * looked up afresh at each use, so they follow the current battle.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Battle.Quest.ActionCommand;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using static Vantrel.Battle.Quest.QuestBattleManager;

namespace Vantrel.Tests.Battle;

/// <summary>Stops a real battle at the player's first turn, and has its actions played one by one.</summary>
internal sealed class Stagehand : IDisposable
{
    /// <summary>
    /// Pictures fall on counts 1, 7, 13 and so on, so the very first frame of a film is never
    /// taken.
    /// </summary>
    private const int FramesBetweenPictures = 6;

    private readonly Player mPlayer = Player.Start();
    /// <summary>
    /// Names of those hit out of the picture. It is not emptied between actions, so a blow missed
    /// during a plain Film fails the next Plays.
    /// </summary>
    private readonly List<string> mUnseen = [];
    private readonly CameraView mView = new();

    /// <param name="showsOpening">Takes pictures from the first frame of the battle on.</param>
    /// <param name="film">What the first doll carries.</param>
    public Stagehand(int quest, int[] dolls, bool showsOpening = false, int? film = null)
    {
        // Done before Enter, because the battle's set-up is made from the account. Team 1 is the
        // same one that Enter fills and asks for.
        if (film != null)
            mPlayer.Server.With(account => account.Get<Teams>()[1].Films[0] = account.Get<Films>().Add(film.Value).Number);
        Enter(mPlayer, quest, dolls);
        mPlayer.WaitsUntil(() => Fight is { IsInitialized: true });
        Fight.IsLocalPlayerAutoEnabled = false;
        // The callback covers characters who are created later, such as those of the next wave,
        // and the loop below covers those who are already there.
        Fight.OnCharacterCreatedCallback += WatchesBlowsOn;
        foreach (var character in Fight.CharacterList)
            WatchesBlowsOn(character);
        if (showsOpening)
            Film("opening", () => IsPlayersTurn);
        else
            mPlayer.WaitsUntil(() => IsPlayersTurn);
        mPlayer.Idles(1);
    }

    public static QuestBattleManager Fight => Instance;
    public static ActionCommandManager Queue => ServiceLocator.Require<ActionCommandManager>();
    /// <summary>
    /// Needs a battle: the constructor therefore waits for an initialized one before it asks this.
    /// </summary>
    public static bool IsPlayersTurn => Fight.CurrentStateType == BattleManager.EStateType.BattleLoop && Queue.IsCommandListEmpty;

    public void Dispose() => mPlayer.Dispose();

    /// <summary>Goes into a quest with a team, and returns its set-up as soon as the battle exists.</summary>
    public static QuestBattleInitializeData Enter(Player player, int quest, int[] dolls)
    {
        player.Server.With(account =>
        {
            var owned = account.Get<Dolls>();
            // A doll that the account owns already is used again, and a missing one is added.
            // Places beyond the given dolls stay as they were.
            for (int i = 0; i < dolls.Length; i++)
                account.Get<Teams>()[1].Dolls[i] = (owned.Find(dolls[i]) ?? owned.Add(dolls[i])).Number;
        });
        QuestBattleInitializeData? setUp = null;
        Calls.GetInitializeData.Send(
            new() { StoryId = quest, TeamId = 1 },
            answer =>
            {
                setUp = answer;
                QuestEntry.Begin(answer);
            }
        );
        // The answer and the battle both come while frames run. The count keeps a battle that
        // never starts from hanging the test.
        for (int frame = 0; Fight == null && frame < 1000; frame++)
            player.Idles(Clock.FixedStep, isNoted: false);
        return setUp!;
    }

    /// <summary>A chain on one enemy, by the dolls' places in the team.</summary>
    public static void Chain(BattleCharacter target, params int[] dolls)
    {
        var attacks = dolls
            .Select(doll => new NormalAttackInformation2(Fight.Dolls[doll], target, EDriveType.Normal, []))
            .ToList();
        // The count of different dolls decides the kind: 0 0 0 gives 1 and an overdrive, 0 4 0
        // gives 2 and a tandem, 0 2 4 gives 3 and a synchro. There must be one to three of them,
        // or the index below leaves the array.
        int different = dolls.Distinct().Count();
        if (different == 3)
            attacks.Add(attacks[0] with { ExtraInformation = [EExtraAttackInformation.Synchro] });
        QuestCommands.Chain(
            attacks,
            new[] { DriveEffectCutinId.OverDrive, DriveEffectCutinId.TandemDrive, DriveEffectCutinId.SynchroDrive }[different - 1]
        );
    }

    /// <summary>
    /// Plays an action, which must keep to its time, show whom it hits, and a doll's face, and leave everybody who stands in place
    /// and in sight.
    /// </summary>
    public void Plays(string name, float mostSeconds, Action action)
    {
        action();
        // All is also true for an empty queue, so the timed part ends once nothing or only deaths
        // are left. The deaths are then filmed on their own, outside the limit.
        Assert.InRange(Film(name, () => Queue.Commands.All(command => command is Command_Dead)), 0, mostSeconds);
        if (!Queue.IsCommandListEmpty)
            Film($"{name} falls", () => Queue.IsCommandListEmpty);
        Assert.True(mUnseen.Count == 0, $"{name} hits out of the picture: {string.Join(", ", mUnseen)}.");
        foreach (var character in Fight.Dolls.Concat(Fight.Enemies).Append(Fight.OwnPlayer))
        {
            // The local player is expected in sight without being asked whether he stands. Of the
            // others, the fallen must be hidden just as strictly as the standing must be seen.
            bool isThere = character == Fight.LocalPlayer || IsStanding(character);
            bool isSeen = character.IsVisible && character.gameObject!.GetInChildren<SkinnedMeshRenderer>()!.Enabled;
            Assert.True(isSeen == isThere, $"After {name}, {character.Name} is {(isSeen ? "" : "not ")}to be seen.");
            if (isThere)
                Assert.True(
                    Vector3.Distance(character.transform!.Position, character.SpawnPosition) < 0.01f,
                    $"{name} has moved {character.Name}."
                );
        }
        Assert.True(Fight.FieldVisibility && Surroundings.HasFog && Fight.CanAcceptInput, $"{name} has not put the battle back.");
        Assert.True(
            Vector3.Distance(Camera.Main!.Transform.Position, Fight.GetDefaultCameraTRS().Position) < 0.3f,
            $"{name} has kept the camera."
        );
    }

    /// <summary>Returns the seconds until something is over.</summary>
    public float Film(string name, Func<bool> isOver, bool takesPictures = true)
    {
        int frames = 0;
        do
        {
            mPlayer.Idles(Clock.FixedStep, isNoted: false);
            LooksForLooseEffects(name);
            if (takesPictures && frames % FramesBetweenPictures == 1)
                mPlayer.Picture($"{name} {frames}", atOnce: true);
            // Counts the frame just run before isOver is asked, so the result includes the last
            // frame and is at least one step. The limit turns a scene without end into a failure.
            Assert.True(++frames < 1000, $"{name} does not end.");
        } while (!isOver());
        return frames * Clock.FixedStep;
    }

    /// <summary>Effects hang on characters, and would hang in the air when those are hidden.</summary>
    private void LooksForLooseEffects(string name)
    {
        if (Camera.Main == null)
            return;
        mView.Look(Camera.Main);
        // Effects without a bearer pass, as the pattern does not match null.
        for (int i = 0; i < mView.Count; i++)
            if (
                mView[i].Renderer is Particles effect
                && BattleCharacterReferenceBehaviour.FindBearer(effect.Transform) is { IsVisible: false } hidden
            )
                Assert.Fail($"{name} shows {effect.Object.Name} on {hidden.Name}, who is hidden.");
    }

    private void WatchesBlowsOn(BattleCharacter character)
    {
        if (character.FindComponent<DamageableComponent>() is not { } body)
            return;
        // Each character has its own last known health. From 100 to 40 is a blow and is checked,
        // and from 40 to 100 only raises the mark for the next comparison.
        int before = body.Hp;
        body.OnHpChangedCallback += _ =>
        {
            // The face matters only while a normal attack on this character is queued. For other
            // losses of health it is enough to be in the picture.
            if (body.Hp < before && !(IsInPicture(character) && ShowsHerFace(character)))
                mUnseen.Add(character.Name);
            before = body.Hp;
        };
    }

    private static bool IsInPicture(BattleCharacter character)
    {
        // One bone stands for the whole body. Depth is checked too, since a point behind the
        // camera can also land within the screen's width and height.
        var place = Camera.Main!.WorldToScreen(character.Bone(HashCodeUtility.GetHashCode("Middle")).Position);
        return character.IsVisible
            && place.Z > 0
            && place.X > 0
            && place.X < App.Screen.Width
            && place.Y > 0
            && place.Y < App.Screen.Height;
    }

    /// <summary>What an enemy's blow is about is the face of the doll whom it hurts.</summary>
    private static bool ShowsHerFace(BattleCharacter character) =>
        !Queue.Commands.Any(command => command is Command_NormalAttack attack && attack.Defender == character)
        || Vector3.Dot(
            Vector3.Transform(Vector3.UnitZ, character.transform!.Rotation),
            Camera.Main!.Transform.Position - character.transform.Position
        ) > 0;

    /// <summary>Everybody is whole again, so that nobody falls by chance.</summary>
    public static void Mend()
    {
        // Those who have fallen are left out, so mending does not raise anybody.
        foreach (var character in Fight.Dolls.Concat(Fight.Enemies).Where(IsStanding))
            character.GetComponent<DamageableComponent>().RecoverHp(999999);
    }
}
