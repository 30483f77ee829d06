using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>What the lobby needs beside that which all rooms share.</summary>
public static class LobbyUtility
{
    public static void PlaySe(int id) => FreeRunUtility.PlaySe(id);

    public static void PlayBgm(int id) => FreeRunUtility.PlayBgm(id);

    public static int GetBitFlagCount(int bits) => FreeRunUtility.GetBitFlagCount(bits);

    public static int GetBitFlag(int bits, int index) => FreeRunUtility.GetBitFlag(bits, index);

    public static bool IsComparisonOfFloat(float a, float b) => FreeRunUtility.IsComparisonOfFloat(a, b);

    public static Icon CreateAvatarIcon(int avatarId, AvatarPartsInfo data) => Icon.Player(avatarId, data);

    /// <summary>Asks how many call the player, from wherever he is.</summary>
    public static void RequestGetCalledAvatarCount(Action<int> action) =>
        Calls.GetCalledAvatarCount.Send(answer => action(answer.AvatarCount));

    /// <summary>Shows the set bits in as many slots, the highest first. A slot's frame is the number of its bit.</summary>
    public static void ShowBitFlags(List<FrameImage> slots, int bits)
    {
        int count = GetBitFlagCount(bits);
        foreach (var (i, slot) in slots.Index())
        {
            slot.IsVisible = i < count;
            if (slot.IsVisible)
                slot.CurrentFrame = GetBitFlag(bits, count - 1 - i);
        }
    }
}
