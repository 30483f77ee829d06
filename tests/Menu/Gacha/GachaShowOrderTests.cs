/*
 * Checks the rules of the show without the real scene: which scenes follow from which results,
 * which result the popup selects first and how the time left is worded. Prizes turns a short text
 * into results, and Stage plays the part of IGachaStage for a GachaShowOrder. The order hands its
 * work to Stage's queue and asks it to play scenes, while the test drives the frames through Step.
 * Seen collects the scene names and the end, which the tests then compare.
 */
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Tests.Records;
using Vantrel.Tests.Server;
using static Menu.GachaScene;

namespace Vantrel.Tests.Menu;

public class GachaShowOrderTests
{
    /// <summary>
    /// The trailing space lets the expected scenes be appended directly.
    /// </summary>
    private const string Stagings = "Staging1 Staging2 ";

    /// <summary>"N4 D2 F3": a new doll of grade 4, a duplicate of grade 2 and a film of rarity 3.</summary>
    private static GachaPrize[] Prizes(string results) =>
        [
            .. results
                .Split(' ')
                .Select(
                    (result, index) =>
                    {
                        // A doll and a film are both filled in for each word, and the first letter
                        // decides at the end which one is used.
                        var world = SampleWorld.Tables;
                        var doll = DollRecords.Gacha(world, DollRecords.Unowned(world, 1001));
                        var film = FilmRecords.Enhance(world, FilmRecords.Unowned(world, 1), false);
                        doll.ResultIndex = index;
                        film.ResultIndex = index;
                        // A doll's rarity is ten times its grade while a film's is the digit
                        // itself, so "D4" gives 40 and "F4" gives 4.
                        doll.Rarity = 10 * (result[1] - '0');
                        film.Rarity = result[1] - '0';
                        bool isNew = result[0] == 'N';
                        doll.IsNew = isNew ? 1 : 0;
                        doll.IsOverlapping = isNew ? 0 : 1;
                        return result[0] == 'F'
                            ? GachaPrize.Of(new EnhanceFilmInfo(SampleRecords.Bytes(film), 0))
                            : GachaPrize.Of(new GachaDollData(SampleRecords.Bytes(doll), 0));
                    }
                ),
        ];

    /// <summary>
    /// A grade or rarity of 4 brings an intro before the reveal. Under taps the duplicate of grade
    /// 2 gets a ShortReveal, but the duplicate of grade 4 and the new doll do not.
    /// </summary>
    [Theory]
    [InlineData("F3", false, "Branch FilmReveal End")]
    [InlineData("N4 F4 D2", false, "Branch DollIntro DollReveal Branch FilmIntro FilmReveal Branch DollReveal End")]
    [InlineData("D2 N3", true, "Branch DollReveal ShortReveal Branch DollReveal End")]
    [InlineData("F1 D4", true, "Branch FilmReveal Branch DollIntro DollReveal End")]
    public void ScenesFollowTheResults(string results, bool isTapped, string scenes)
    {
        var stage = new Stage(Prizes(results));
        for (int frame = 0; frame < 100; frame++)
        {
            if (isTapped)
                stage.Order.Tap();
            stage.Step();
        }
        // The expected text ends with "End", so the show must also finish within the 100 frames.
        Assert.Equal(Stagings + scenes, string.Join(' ', stage.Seen));
    }

    [Fact]
    public void ATapOrASkipInAnyFrameEndsTheShowOnceAndLosesNoResult()
    {
        var prizes = Prizes("D4 F4 N2");
        for (int moment = 0; moment < 50; moment++)
        {
            var tapped = new Stage(prizes);
            var skipped = new Stage(prizes);
            for (int frame = 0; frame < 100; frame++)
            {
                if (frame == moment)
                {
                    // Acting twice in the same frame checks that the second tap or skip does no
                    // harm.
                    tapped.Order.Tap();
                    tapped.Order.Tap();
                    skipped.Order.Skip();
                    skipped.Order.Skip();
                }
                tapped.Step();
                skipped.Step();
            }
            // IndexOf gives the first "End", so it equals the last index only if the show ended
            // once and nothing followed.
            Assert.All([tapped.Seen, skipped.Seen], seen => Assert.Equal(seen.Count - 1, seen.IndexOf("End")));
            // One reveal is due for each of the three results. ShortReveal is left out, as it
            // would count a duplicate twice.
            Assert.Equal(3, tapped.Seen.Count(scene => scene is nameof(DollReveal) or nameof(FilmReveal)));
        }
    }

    /// <summary>
    /// Among equally good dolls the first wins, so "F4 D3 N4 N4" gives 2. Films are passed over
    /// even at a higher rarity, and only without any doll is the first result taken.
    /// </summary>
    [Theory]
    [InlineData("F4 D3 N4 N4", 2)]
    [InlineData("F1 F4", 0)]
    [InlineData("F4 D2", 1)]
    public void TheBestDollIsSelectedFirst(string results, int selected) =>
        Assert.Equal(selected, GachaResultPopup.FirstSelected(Prizes(results))!.ResultIndex);

    /// <summary>
    /// Seconds are dropped, the days appear only when there are some, and a time already past reads
    /// as zero.
    /// </summary>
    [Theory]
    [InlineData("1.02:05:59", "終了まであと 1日 02:05")]
    [InlineData("02:05:00", "終了まであと 02:05")]
    [InlineData("-1.00:03:00", "終了まであと 00:00")]
    public void TimeLeftIsToldToTheMinute(string span, string text) =>
        Assert.Equal(text, GachaText.TimeLeft(TimeSpan.Parse(span)));

    /// <summary>
    /// Each scene passes its skip point in its second frame, and from the third on keeps saying that it is over.
    /// </summary>
    private sealed class Stage : IGachaStage
    {
        private readonly List<Action> mQueued = [];
        /// <summary>
        /// Holds the end callbacks of all scenes so far, not just of the current one, so the order
        /// must put up with late calls from scenes it has left.
        /// </summary>
        private readonly List<Action> mEnds = [];
        private Action? mOnSkipPoint;
        private int mAge;

        public Stage(GachaPrize[] prizes)
        {
            Order = new(prizes, this, mQueued.Add);
            Order.Start();
        }

        public GachaShowOrder Order { get; }
        public List<string> Seen { get; } = [];

        public void Step()
        {
            // The queue is copied and cleared first, so work queued by an action waits for the
            // next frame.
            Action[] due = [.. mQueued];
            mQueued.Clear();
            foreach (var action in due)
                action();
            if (++mAge == 2)
                mOnSkipPoint?.Invoke();
            // Until its third frame the newest scene is left out, while earlier ones report their
            // end again in every frame.
            foreach (var end in mEnds.SkipLast(mAge < 3 ? 1 : 0))
                end();
        }

        public void Play(GachaScene scene, GachaPrize prize, Action onEnd, Action onSkipPoint)
        {
            Seen.Add($"{scene}");
            mEnds.Add(onEnd);
            mOnSkipPoint = onSkipPoint;
            mAge = 0;
        }

        public void End() => Seen.Add("End");
    }
}
