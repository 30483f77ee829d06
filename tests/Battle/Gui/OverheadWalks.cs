/*
 * Films staged fights and checks, look by look, where damage numbers, name boxes and spoken words
 * are on the screen. Each test sets hit points or triggers a skill and then calls Film with a
 * condition. That condition also does the counting or asserting, since it is evaluated again and
 * again until it returns true.
 */
using Vantrel.Battle;
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager.EStateType;
using static Vantrel.Tests.Battle.Stagehand;

namespace Vantrel.Tests.Battle;

/// <summary>What hangs over the heads of a battle: numbers, names and hit points.</summary>
public class OverheadWalks
{
    /// <summary>Half way up from where a number begins.</summary>
    private static readonly Vector2 sRisen = new(0, -90);

    /// <summary>
    /// Destroyed numbers are left out, because a widget may still be a child of the layer after its
    /// end.
    /// </summary>
    private static List<DamageStatus3dIcon> Numbers
    {
        get
        {
            var layer = ServiceLocator.Require<GuiManager>().Root_Background;
            var widgets = Enumerable.Range(0, layer.GetChildCount()).Select(layer.GetChildAtIndex);
            return [.. widgets.OfType<DamageStatus3dIcon>().Where(number => !number.IsDestroyed())];
        }
    }

    [Fact]
    public void ANumberIsNearestToWhomItHitsAndEndsWithItsShot()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        int seen = 0;
        int strayed = 0;
        for (int doll = 0; doll < 4; doll++)
        {
            // Done before each chain, so that the damage of the last one doesn't carry over.
            Mend();
            Stagehand.Chain(Fight.Enemies[doll], doll, doll + 1, doll);
            // Looks comes first and returns true in any case. Behind the queue check it would be
            // skipped while commands are still running, which is when numbers are shown.
            stage.Film("chain", () => Looks() && Queue.IsCommandListEmpty);
        }
        stage.Film("rest", () => Numbers.Count == 0);
        // Each number counts once per look, not once in all. More than 200 sightings keep the
        // share meaningful, and less than a twentieth may stray: of 400, at most 19.
        Assert.True(seen > 200 && strayed < seen / 20, $"{strayed} of {seen} numbers lie on somebody else.");

        bool Looks()
        {
            var faces = Fight.CharacterList.ToDictionary(one => one, one => ScreenAnchor.FindHead(one)?.Middle);
            foreach (var number in Numbers)
            {
                var middle = number.Position + sRisen;
                float own = Vector2.Distance(middle, ScreenAnchor.FindFace(number.Struck!)!.Value);
                seen++;
                // A number strays if the head of anyone else is nearer to its middle than the face
                // of the one it hit. Characters without a head on the screen are passed over.
                if (
                    faces.Any(face =>
                        face.Key != number.Struck && face.Value is { } other && Vector2.Distance(middle, other) < own
                    )
                )
                    strayed++;
            }
            return true;
        }
    }

    [Fact]
    public void NamesAreAwayBehindBannersAndBackForWhoeverRises()
    {
        using var stage = new Stagehand(Proving.SampleFight, Proving.FirstFive);
        var risen = Fight.Dolls[1];
        risen.GetComponent<DamageableComponent>().Hp = 0;
        // With no enemy left standing, the battle moves on to its next wave.
        Fight.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 0);
        int frames = 0;
        stage.Film(
            "next wave",
            () =>
            {
                // Counts looks in a row outside these three states and starts again at 0 inside
                // them. The boxes are checked only from the second look on, which leaves them one
                // to disappear.
                frames = (Fight.CurrentStateType & (PhaseBegin | BattleLoop | PhaseEnd)) == 0 ? frames + 1 : 0;
                if (frames > 1)
                    Assert.DoesNotContain(Hand.Boxes, box => Fight.Dolls.Contains(box._Character!));
                return Fight.WaveCount == 1 && IsPlayersTurn;
            }
        );
        Assert.DoesNotContain(Hand.Boxes, box => box._Character == risen);
        risen.GetComponent<DamageableComponent>().Hp = 1;
        stage.Film("rises", () => Queue.IsCommandListEmpty);
        // Filtering the party, not the boxes, makes the comparison independent of the order of the
        // boxes.
        Assert.Equal(Fight.Dolls, Fight.Dolls.Where(doll => Hand.Boxes.Any(box => box._Character == doll)));
    }

    [Fact]
    public void AHiddenEnemysWordsDoNotHangOverThePartyAndItsFixedDamageSpeaksOfNoWeakness()
    {
        using var stage = new Stagehand(Proving.NeedsContinue, Proving.FirstFive);
        var dragon = Fight.Enemies[0];
        Fight.GlobalTimeScale = 2;
        dragon.GetComponent<SkillComponent>().Trigger(null, 0, Fight.RandomSeed);
        stage.Film("speaks", () => IsSeen("オワリ。"), takesPictures: false);
        // The words must be gone as soon as the dragon is hidden, so they are checked right after
        // this.
        stage.Film("strikes", () => !dragon.IsVisible, takesPictures: false);
        Assert.False(IsSeen("オワリ。"));
        int frames = 0;
        // The counter rises only while there is one number for each doll, so filming ends at the
        // sixth such look, and the words are checked with the numbers on screen.
        stage.Film("hurts", () => Numbers.Count == Fight.Dolls.Count && ++frames > 5, takesPictures: false);
        Assert.False(IsSeen("WEAK") || IsSeen("RESIST"));

        static bool IsSeen(string words) => new Sight().Showing(words).Any();
    }
}
