/*
 * Carries a player's feature progress as plain numbers that can be read and set apart from the
 * record they came from. Of makes a filled copy in one step, while a plain new() gives one in
 * which every number is 0. The numbers are copied by value, so setting one here leaves the
 * OpenContentsInfo as it was, and later changes there do not show here.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>Which features the player has been introduced to. A flag is 0 or 1.</summary>
public class OpenContentsInfoData
{
    public const int GvgTutorialFinished = 999;

    public int EnteredSupport { get; set; }
    public int EnteredArchive { get; set; }
    public int EnteredEnhanceDoll { get; set; }
    public int EnteredEnhanceFilm { get; set; }
    public int EnteredMall { get; set; }
    public int EnteredMallSalon { get; set; }
    public int EnteredMission { get; set; }
    public int EnteredArenaNote { get; set; }

    /// <summary>How many episodes are still to be cleared before guild battles open.</summary>
    public int OpenGvgContents { get; set; }
    public int GvgTutorialProgress { get; set; }
    public int ShowMessageMall { get; set; }
    public int ShowMessageGvgEdit { get; set; }
    public int EnableButtonGvgEdit { get; set; }
    public int EnteredClub { get; set; }
    public int EnteredQuest { get; set; }
    public int EnteredQuestSearch { get; set; }
    public int EnteredQuestPino { get; set; }
    public int EnteredQuestDaily { get; set; }

    /// <summary>
    /// Copies number by number under the same name. A property added above must be added here too:
    /// left out, it still compiles and stays 0, which for a flag reads as not yet introduced.
    /// </summary>
    public static OpenContentsInfoData Of(OpenContentsInfo info) =>
        new()
        {
            EnteredSupport = info.EnteredSupport,
            EnteredArchive = info.EnteredArchive,
            EnteredEnhanceDoll = info.EnteredEnhanceDoll,
            EnteredEnhanceFilm = info.EnteredEnhanceFilm,
            EnteredMall = info.EnteredMall,
            EnteredMallSalon = info.EnteredMallSalon,
            EnteredMission = info.EnteredMission,
            EnteredArenaNote = info.EnteredArenaNote,
            OpenGvgContents = info.OpenGvgContents,
            GvgTutorialProgress = info.GvgTutorialProgress,
            ShowMessageMall = info.ShowMessageMall,
            ShowMessageGvgEdit = info.ShowMessageGvgEdit,
            EnableButtonGvgEdit = info.EnableButtonGvgEdit,
            EnteredClub = info.EnteredClub,
            EnteredQuest = info.EnteredQuest,
            EnteredQuestSearch = info.EnteredQuestSearch,
            EnteredQuestPino = info.EnteredQuestPino,
            EnteredQuestDaily = info.EnteredQuestDaily,
        };
}
