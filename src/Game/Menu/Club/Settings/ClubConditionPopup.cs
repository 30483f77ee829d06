/*
 * Edits three settings of a club, each as a row of three buttons, and translates between button
 * numbers and codes. Show turns codes into chosen buttons and Own turns them back, so the shared
 * edit can work with Saved and Own in the same terms.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Sets how players come into the club, and what experience and mood it looks for.</summary>
public class ClubConditionPopup : ClubSettingPopup<int>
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

    /// <summary>
    /// The order is join status, experience, mood. The rows and the indexes in OnDecision rely on
    /// it.
    /// </summary>
    protected override int[] Saved => Storage.clubModel.StatusCodeList;

    /// <summary>
    /// Undoes the shift made in Show: code 3 chooses button 2, which is read back as 3.
    /// </summary>
    protected override int[] Own => [.. mRows.Select(row => row.Value + FirstCode)];

    protected override void Show(int[] values)
    {
        foreach (var (row, code) in mRows.Zip(values))
            row.Choose(code - FirstCode);
    }

    protected override void OnDecision() =>
        Saving()
            .Make(
                Calls.UpdateClubConditions,
                Edit,
                () =>
                    new()
                    {
                        ClubId = Storage.Club.ClubId,
                        JoinStatusCode = Own[0],
                        ExperienceCode = Own[1],
                        MoodCode = Own[2],
                    }
            );
}
