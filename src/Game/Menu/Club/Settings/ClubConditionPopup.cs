using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Sets how players come into the club, and what experience and mood it looks for.</summary>
public class ClubConditionPopup : ClubSettingPopup
{
    /// <summary>The buttons are numbered from 0, the codes from 1.</summary>
    private const int FirstCode = 1;

    private readonly OptionRow[] mRows;

    public ClubConditionPopup()
        : base("MenuClub.swf:mcPopupConditionSelect", "mcConditionSelect", "mcAdvanceBtn") =>
        mRows = [
            .. Enumerable
                .Range(0, 3)
                .Select(row => new OptionRow(Window, $"mcConditionSet{row}", [0, 1, 2], sound: SystemSound.Choose)),
        ];

    public override void OpenPopup()
    {
        foreach (var (row, code) in mRows.Zip(Storage.clubModel.StatusCodeList))
            row.Choose(code - FirstCode);
        base.OpenPopup();
    }

    protected override void OnDecision()
    {
        int[] codes = [.. mRows.Select(row => row.Value + FirstCode)];
        Saving(() => Storage.clubModel.StatusCodeList = codes)
            .Make(
                Calls.UpdateClubConditions,
                new()
                {
                    ClubId = Storage.Club.ClubId,
                    JoinStatusCode = codes[0],
                    ExperienceCode = codes[1],
                    MoodCode = codes[2],
                }
            );
    }
}
