/*
 * Numbers chat system messages in blocks that start at multiples of 256: lobby, battle notices,
 * then the deeds of oneself, of allies and of enemies. In the last three blocks the offsets 0 to 6
 * follow EGvgChatActionId, so a block's begin plus an action gives the category: 768 + 2 is
 * Gvg_Ally_Cheer.
 */
namespace Vantrel.Records;

/// <summary>What a chat system message is about; each range ends one past its last category.</summary>
public enum EChatSystemCategory
{
    Lobby_System = 0,
    Lobby_Cheers = 1,
    Lobby_Emotion = 2,

    Gvg_System = 256,
    /// <summary>
    /// Shares 256 with two other names, so the value's text may be any of the three.
    /// </summary>
    Gvg_System_Range_Begin = 256,
    Gvg_Battle_Start = 256,
    Gvg_CoreAttack_Begin = 257,
    Gvg_Battle_TimeUp_Before_10_Min = 258,
    Gvg_Battle_TimeUp_Before_05_Min = 259,
    Gvg_Battle_TimeUp_Before_01_Min = 260,
    Gvg_System_Range_End = 261,

    Gvg_Action = 512,
    Gvg_Self_Range_Begin = 512,
    Gvg_Self_GetPoint = 512,
    Gvg_Self_ReceiveEffect = 513,
    Gvg_Self_Cheer = 514,
    Gvg_Self_Tactics = 515,
    Gvg_Self_EndBuff = 516,
    Gvg_Self_Retire = 517,
    Gvg_Self_EndDebuff = 518,
    Gvg_Self_Range_End = 519,

    Gvg_Ally_Range_Begin = 768,
    Gvg_Ally_GetPoint = 768,
    Gvg_Ally_ReceiveEffect = 769,
    Gvg_Ally_Cheer = 770,
    Gvg_Ally_Tactics = 771,
    Gvg_Ally_EndBuff = 772,
    Gvg_Ally_Retire = 773,
    Gvg_Ally_EndDebuff = 774,
    Gvg_Ally_Range_End = 775,

    Gvg_Enemy_Range_Begin = 1024,
    Gvg_Enemy_GetPoint = 1024,
    Gvg_Enemy_ReceiveEffect = 1025,
    Gvg_Enemy_Cheer = 1026,
    Gvg_Enemy_Tactics = 1027,
    Gvg_Enemy_EndBuff = 1028,
    Gvg_Enemy_Retire = 1029,
    Gvg_Enemy_EndDebuff = 1030,
    Gvg_Enemy_Range_End = 1031,
}
