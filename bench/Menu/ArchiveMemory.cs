/*
 * Checks that reading archive pages does not pile up memory. The entries are taken from the
 * server's side of the account, then Read opens the detail page and the 3D page of each, returns
 * to the top and takes stock. One short reading comes first, then two equal long ones whose
 * results are compared.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Menu;

namespace Vantrel.Bench.Window;

/// <summary>What the pages of a veteran's archive leave behind.</summary>
internal static class ArchiveMemory
{
    private const int Rest = 30;
    private const int ReadPages = 50;
    private const int MostGrowthInMegabytes = 4;

    /// <summary>The first pages make the screens, which stay, so only the second round is judged.</summary>
    public static bool Measure()
    {
        using var game = new ShownGame();
        game.PlayToTitle();
        game.Visit(MenuArchive.SceneName);
        var manager = ArchiveManeger.Instance;
        List<ArchiveEntry> entries = [];
        game.Serve(account =>
            entries = new ArchiveIndex(account).Entries.FindAll(entry =>
                entry is { IsUnlocked: true, Type: ArchiveType.DOLL or ArchiveType.DEBRI }
            )
        );
        // Needs at least one unlocked entry; with just one, both places hold the same.
        ArchiveEntry[] first = [entries[0], entries[^1]];
        ArchiveEntry[] many = [.. entries.Skip(1).Take(ReadPages), .. first];
        Read(first);
        var before = Read(many);
        // The same pages again, so whatever grows here was not needed to show them.
        var after = Read(many);
        return after.Megabytes - before.Megabytes <= MostGrowthInMegabytes && after.Textures <= before.Textures;

        Leftovers Read(ArchiveEntry[] pages)
        {
            foreach (var entry in pages)
            foreach (
                var (screen, open) in new (Widget, Action)[]
                {
                    (manager.GetArchiveCharaDetailTop(), () => manager.OpenDetail(entry.Type, entry.Id, entry.Id)),
                    (manager.GetArchive3DTop(), manager.GetArchive3DTop().OpenPopUp),
                }
            )
            {
                open();
                game.PlayUntil(() => screen.IsVisible);
                game.Play(4);
            }
            manager.GetArchiveTop().OpenPopUp();
            // 120 frames pass before the count, so that work begun by the last page can end.
            game.Play(4 * Rest);
            return Leftovers.After($"{pages.Length} pages and their models");
        }
    }
}
