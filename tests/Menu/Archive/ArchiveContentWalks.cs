/*
 * Drives the archive screens with an account that has all dolls raised and all quests cleared, and
 * checks both the tables behind them and what is drawn. WithEverything supplies the player. Open
 * and Press move through the detail screen, while Shown and ReadsToTheEnd hand a new Sight to
 * player.Watch for inspection. Speaks looks into the voice sheets. The walks depend on waiting: a
 * popup, model or sheet has to be there before it is read, and a page that was opened has to be
 * closed before the next row.
 */
using System.Text.RegularExpressions;
using GameEngine.Resource;
using Menu;
using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Menu;

/// <summary>Goes through everything that the archive holds. A picture or model that is missing fails any walk.</summary>
public class ArchiveContentWalks
{
    private static readonly World sWorld = SampleWorld.Tables;

    private static ArchiveManeger Manager => ArchiveManeger.Instance;

    [Fact]
    public void EveryEntryIsCompleteAndFits()
    {
        using var player = WithEverything();
        // Starts with the names of all scripts that begin with Main, Chara or Encounter. Lists
        // strikes out those that a story uses, so whatever remains at the end is a script that no
        // entry or section leads to. The count of more than 100 below keeps an empty search from
        // passing.
        var unlisted = AdventureUtility
            .FindAdventureData()
            .Where(name => Regex.IsMatch(name, "^(Main|Chara|Encounter)"))
            .ToHashSet();
        Assert.True(unlisted.Count > 100);
        foreach (
            var entry in player
                .Server.With(account => new ArchiveIndex(account).Entries)
                .Where(entry => entry.Type != ArchiveType.GLOSSARY)
        )
        {
            // The server is asked directly for the same detail, so the test knows which
            // introduction, stories and voices to expect on the screen.
            var info = player.Server.With(account => ArchivePages.Detail(account, new ArchiveIndex(account), entry, false));
            Open(player, entry);
            if (info.ArchiveSelfIntroduction!.LongSelfIntroduction != "")
                Shown(player, () => Press("mc03Parts_SelfIntro00/mc03BtnSelfIntro"));
            // Tabs count from 0, so a doll goes through mcBtn0 to mcBtn3 and a person through
            // mcBtn0 and mcBtn1.
            for (
                int tab = 0;
                tab
                    < entry.Type switch
                    {
                        ArchiveType.DOLL => 4,
                        ArchiveType.PERSON => 2,
                        _ => 1,
                    };
                tab++
            )
            {
                Shown(player, () => Press($"mcDetailBtnArea/mcBtn{tab}"));
                ReadsToTheEnd(
                    player,
                    Manager.GetArchiveDetailPopup().Bind<FrameImage>("mc00ArchivePopup01/mcPage").GetChildAtIndex(0)
                );
            }
            foreach (var story in info.ArchiveDetailStoryList!)
                Lists(story.AdventureDataType, story.StoryId);
            // Voices 0, 1 and 2 are required of the speaker besides those that the detail lists.
            if (entry.Type != ArchiveType.DEBRI)
                Speaks(player, entry.Id, [0, 1, 2, .. info.ArchiveDetailVoiceList!.Select(voice => voice.VoiceId)]);
        }
        // Compares two sequences, so the pages must name the same dolls in the same order, with
        // none doubled.
        Assert.Equal(sWorld.All<Doll>().Select(doll => doll.Id), sWorld.All<DollPage>().Select(page => page.Id));
        foreach (var section in sWorld.All<Section>())
            Lists((int)EAdventureDataType.Main, section.Id);
        Assert.Empty(unlisted);

        void Lists(int type, int storyId)
        {
            string[] scripts = ArchiveStories.ScriptsOf(type, storyId);
            Assert.True(scripts.Length > 0, $"Story {storyId} has no script below content/Story/Scripts.");
            unlisted.ExceptWith(scripts);
        }
    }

    [Fact]
    public void EveryWordSummaryAndIslandFits()
    {
        using var player = WithEverything();
        ReadsAll<ArchiveGlossary>(Manager.GetArchiveGlossaryTop(), "mc02_ScrollArea00", sWorld.All<Word>().Count, () => { });
        ReadsAll<ArchiveChapter>(Manager.GetArchiveStoryTop(), "mc02_ScrollArea00", sWorld.All<Section>().Count, () => { });
        // Islands have a further page behind mcBtn3. It is closed here, because ReadsAll follows
        // with one Escape for the row itself.
        ReadsAll<ArchiveIsland>(
            Manager.GetArchivePlaceTop(),
            "mc02_ScrollArea01",
            sWorld.All<Island>().Count,
            () =>
            {
                player.Tap("mcBtn3");
                player.Idles(0.5f);
                ReadsToTheEnd(player, Manager.GetArchivePlaceIntroducePopup().Bind<FrameImage>("mc02_ScrollArea01"));
                player.Escape();
            }
        );
        Assert.Equal(13, sWorld.All<IslandNote>().DistinctBy(note => note.Heading).Count());

        // Collects the words marked in the story files. The lazy group ends at the first bracket:
        // [a 用語 親ぜんまい] gives 親ぜんまい. Each must be the name of a Word.
        var noted = Directory
            .GetFiles(SampleWorld.ContentFolder, "*.story", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), @"\[a 用語 (.+?)\]"), (_, found) => found.Groups[1].Value);
        Assert.Empty(noted.Except(sWorld.All<Word>().Select(word => word.Name)));

        void ReadsAll<TRow>(AbstractArchivePopup screen, string listName, int count, Action further)
            where TRow : notnull
        {
            screen.OpenPopUp();
            var list = screen.Bind<ListWidget<TRow>>(listName);
            player.WaitsUntil(() => list.ScrollArea.ItemCount == count);
            // The rows are copied before the first click, so the loop doesn't depend on the list
            // staying unchanged while popups open and close.
            foreach (var row in list.ScrollArea.ItemList.Select(item => (TRow)item.Reference).ToList())
            {
                // Calls the row's handler instead of tapping, so a row needn't be scrolled into
                // view first.
                list.Rows.OnClicked!(row);
                player.Idles(0.4f);
                player.Watch.Inspect(new Sight());
                further();
                player.Escape();
                player.Idles(0.4f);
            }
        }
    }

    [Fact]
    public void FiftyPagesAndTheirModelsLeaveNothingBehind()
    {
        using var player = WithEverything();
        // Takes three of each five neighbours: places 0, 1, 2, 5, 6, 7 and so on. The fiftieth is
        // at place 81, if there are that many.
        var entries = player
            .Server.With(account => new ArchiveIndex(account).Entries)
            .Where(entry => entry.Type is ArchiveType.DOLL or ArchiveType.DEBRI)
            .Where((_, place) => place % 5 < 3)
            .Take(50)
            .ToList();
        // Weak references let the test ask later whether a model is still alive without keeping it
        // alive itself.
        var models = new List<WeakReference>();
        var before = Count();
        foreach (var entry in entries)
            Visit(entry);

        Assert.Equal(before, Count());
        GC.Collect();
        // The last two models belong to the visits made by the second Count, so they may still be
        // held. The earlier ones must have been collected.
        Assert.DoesNotContain(models[..^2], model => model.IsAlive);

        void Visit(ArchiveEntry entry)
        {
            Open(player, entry);
            Press("mcDetailBtnArea/mcBtn0");
            Press("mcBtn3D");
            player.WaitsUntil(() => Manager.GetArchive3DTop().IsVisible);
            models.Add(new WeakReference(Manager.Stand.Model));
        }

        (int, int, int, int, int) Count()
        {
            // The popup's cells keep the icons that they showed last.
            Visit(entries[^1]);
            Visit(entries[0]);
            // Both counts end at the top screen after the same two visits, so a difference comes
            // from the pages visited in between.
            Manager.GetArchiveTop().OpenPopUp();
            player.Idles(2);
            var keys = ServiceLocator.Require<InputManager>()._SpecialKeyManager;
            // Back key handlers are counted too: a page that failed to unsubscribe would make the
            // invocation list longer.
            return (
                ResourceManager.Instance.CachedNumber,
                ResourceManager.Instance.ReferencedNumber,
                App.Content.Paths.Count(),
                ServiceLocator.Require<GuiManager>().Root_Popup.GetChildCount(),
                keys.BackKey.PressedCallback.Value.GetInvocationList().Length
            );
        }
    }

    private static Player WithEverything()
    {
        // The scene is entered first and the account changed afterwards, so tests build an
        // ArchiveIndex anew to see the result. The caller disposes the player.
        var player = ArchiveWalks.Enter("veteran");
        player.Server.With(account =>
        {
            foreach (var doll in sWorld.All<Doll>().Select(row => account.Doll(row.Id)))
            {
                doll.Level = 99;
                doll.LimitBreaks = 4;
                doll.AwakeCount = 11;
                doll.Closeness = 399;
            }
            foreach (
                int quest in sWorld.All<Quest>().Select(quest => quest.Id).Concat(sWorld.All<MainQuest>().Select(step => step.Id))
            )
                account.Get<QuestProgress>().Clear(quest, []);
        });
        return player;
    }

    private static void Open(Player player, ArchiveEntry entry)
    {
        Manager.OpenDetail(entry.Type, entry.Id, entry.Id);
        // An enemy's model arrives separately from the page, so for DEBRI the page being visible
        // isn't enough.
        player.WaitsUntil(() =>
            Manager.GetArchiveCharaDetailTop().IsVisible && (entry.Type != ArchiveType.DEBRI || Manager.Stand.Model != null)
        );
        Shown(player, () => { });
    }

    /// <summary>
    /// Calls the button's handler directly. The visibility check stands in for what a tap would
    /// have needed.
    /// </summary>
    private static void Press(string path)
    {
        var button = Manager.GetArchiveCharaDetailTop().Bind<ButtonWidget>(path);
        Assert.True(button.IsVisible);
        button.OnButtonClickedCallback!(button);
    }

    private static void Shown(Player player, Action show)
    {
        show();
        player.Idles(0.1f, isNoted: false);
        player.Watch.Inspect(new Sight());
    }

    /// <summary>Prose is set letter by letter, so it has no box to overflow: only the list can cut it off.</summary>
    private static void ReadsToTheEnd(Player player, Widget? list)
    {
        // A missing list fails here, since the cast lets null through and reading ScrollArea then
        // throws.
        var area = ((FrontScrollWidget)list!).ScrollArea;
        float before;
        do
        {
            var sight = new Sight();
            player.Watch.Inspect(sight);
            // Four pixels of overhang are allowed at the left and right. With a cut from 100 to
            // 500, text from 97 to 503 passes and text from 95 fails.
            Assert.DoesNotContain(
                sight.Texts,
                text => text.Cut is { } cut && (text.Whole.X < cut.X - 4 || text.Whole.Right > cut.Right + 4)
            );
            before = area.ScrollPosition_ScrollDirection;
            // Moves on by 600 until the position hardly changes. If the end lies at 1000, the text
            // is inspected at 0, 600 and 1000, and the next attempt to move ends the loop.
            area.GotoPosition(before + 600);
            player.Idles(0.04f, isNoted: false);
        } while (area.ScrollPosition_ScrollDirection > before + 1);
    }

    private static void Speaks(Player player, int speaker, int[] voices)
    {
        ArchiveUtil.PlayVoice(speaker, 0);
        // The underscore after the number keeps speaker 10 from matching the sheet of 101. Single
        // also fails if a speaker has no sheet or two of them. Cues are looked up after loading
        // has ended.
        var sheet = App.Audio.FindSheet(App.Audio.SheetNames.Single(name => name.StartsWith($"Voice_{speaker}_")))!;
        player.WaitsUntil(() => !sheet.IsLoading);
        Assert.All(voices, voice => Assert.NotNull(sheet.Find(voice)));
    }
}
