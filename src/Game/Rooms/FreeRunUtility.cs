using Vantrel.Common;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>The way into the rooms in which players meet, and how their records say things.</summary>
public static class FreeRunUtility
{
    private const float SameFloat = 0.001f;

    /// <summary>Asks the server for a place, and goes to the room's scene if there is one.</summary>
    /// <param name="onRefused">Runs when the player has read why there is none.</param>
    public static void RequestGetLoginInfo(
        FreeRunInformationData.ConnectionType type,
        Action? onAnswer = null,
        int serverId = 0,
        int roomId = 0,
        Action? onRefused = null
    ) =>
        Calls.GetLoginInfo.Send(
            new()
            {
                ConnectionType = (int)type,
                ServerId = serverId,
                RoomId = roomId,
            },
            answer =>
            {
                if (!ConvertToBool(answer.IsSuccess))
                {
                    ErrorPopup.ShowMessage(
                        DisplayText.Of(FreeRunLocalizeKey.Message_EntryLimit),
                        titleText: DisplayText.Of(FreeRunLocalizeKey.Notice),
                        onClose: onRefused
                    );
                    return;
                }
                FreeRunInformationData.Grant(type, answer.RoomId);
                onAnswer?.Invoke();
                Menu.CommonUtility.GoTo(
                    type == FreeRunInformationData.ConnectionType.Club
                        ? Menu.MenuClub.SceneName
                        : Lobby.LobbySceneManager.SceneName
                );
            },
            onRefused
        );

    public static void PlaySe(int id) => SystemSound.Play(id);

    public static void PlayBgm(int id) => ServiceLocator.Require<SoundManager>().PlayMusic(id);

    /// <summary>How many bits are set; none in a negative number.</summary>
    public static int GetBitFlagCount(int bits) => BitOperations.PopCount((uint)Math.Max(0, bits));

    /// <summary>The number of a set bit. Index 0 is the lowest of those that are set.</summary>
    public static int GetBitFlag(int bits, int index)
    {
        for (int i = 0; i < index; i++)
            bits &= bits - 1;
        return bits < 1 ? 0 : BitOperations.TrailingZeroCount(bits);
    }

    /// <summary>A flag of a record is set only when it is 1.</summary>
    public static bool ConvertToBool(int flag) => flag == 1;

    /// <summary>Whether two figures are the same but for what reckoning leaves.</summary>
    public static bool IsComparisonOfFloat(float a, float b) => MathF.Abs(a - b) <= SameFloat;
}

/// <summary>What all rooms have in common.</summary>
public static class FreeRunConfig
{
    public const string ResourcesCachTag = "FreeRun";
    public const string BackSceneName = Menu.MenuMain.SceneName;
}
