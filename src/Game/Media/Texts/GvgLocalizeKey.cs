/*
 * Numbers the guild battle's texts: four single lines, then groups of 20, 5, 8 and 9 messages, and
 * after them names for the bounds of the groups. The values follow from the order, so the messages
 * of a group must stay together. The bounds repeat values from above and need no texts of their
 * own.
 */
namespace Vantrel.Localize;

/// <summary>The texts of the guild battle. Screens pick a line from a group by its bounds; each end is exclusive.</summary>
public enum GvgLocalizeKey
{
    PersonalPoint,
    KillCount,
    AttackCount,
    TacticsLimitCountFormat,

    EncourageMessage_01,
    EncourageMessage_02,
    EncourageMessage_03,
    EncourageMessage_04,
    EncourageMessage_05,
    EncourageMessage_06,
    EncourageMessage_07,
    EncourageMessage_08,
    EncourageMessage_09,
    EncourageMessage_10,
    EncourageMessage_11,
    EncourageMessage_12,
    EncourageMessage_13,
    EncourageMessage_14,
    EncourageMessage_15,
    EncourageMessage_16,
    EncourageMessage_17,
    EncourageMessage_18,
    EncourageMessage_19,
    EncourageMessage_20,

    ChainMessage_01,
    ChainMessage_02,
    ChainMessage_03,
    ChainMessage_04,
    ChainMessage_05,

    ResultMessage_01,
    ResultMessage_02,
    ResultMessage_03,
    ResultMessage_04,
    ResultMessage_05,
    ResultMessage_06,
    ResultMessage_07,
    ResultMessage_08,

    ReportMessage_01,
    ReportMessage_02,
    ReportMessage_03,
    ReportMessage_04,
    ReportMessage_05,
    ReportMessage_06,
    ReportMessage_07,
    ReportMessage_08,
    ReportMessage_09,

    /// <summary>
    /// 46, the length of this category's row and the end of the last group.
    /// </summary>
    Number,

    /// <summary>
    /// From 4 up to but not including 24, which makes 20. As the end is the next group's first
    /// message, one added after EncourageMessage_20 is counted without a change here.
    /// </summary>
    EncourageMessage_Begin = EncourageMessage_01,
    EncourageMessage_End = ChainMessage_01,
    EncourageMessage_Count = EncourageMessage_End - EncourageMessage_Begin,

    ChainMessage_Begin = ChainMessage_01,
    ChainMessage_End = ResultMessage_01,
    ChainMessage_Count = ChainMessage_End - ChainMessage_Begin,

    ResultMessage_Begin = ResultMessage_01,
    ResultMessage_End = ReportMessage_01,
    ResultMessage_Count = ResultMessage_End - ResultMessage_Begin,

    ReportMessage_Begin = ReportMessage_01,
    ReportMessage_End = Number,
    ReportMessage_Count = ReportMessage_End - ReportMessage_Begin,

    /// <summary>
    /// The reports fall into three runs of three: 37 to 39, 40 to 42 and 43 to 45.
    /// </summary>
    ReportMessage_Advantage_Begin = ReportMessage_01,
    ReportMessage_Advantage_End = ReportMessage_04,
    ReportMessage_Compete_Begin = ReportMessage_04,
    ReportMessage_Compete_End = ReportMessage_07,
    ReportMessage_Disadvantage_Begin = ReportMessage_07,
    ReportMessage_Disadvantage_End = Number,
}
