using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>What the lobby needs beside that which all rooms share.</summary>
public static class LobbyUtility
{
    public static bool IsComparisonOfFloat(float a, float b) => FreeRunUtility.IsComparisonOfFloat(a, b);

    /// <summary>Asks how many call the player, from wherever he is.</summary>
    public static void RequestGetCalledAvatarCount(Action<int> action) =>
        Calls.GetCalledAvatarCount.Send(answer => action(answer.AvatarCount));

    /// <summary>Shows the set bits in as many slots, the highest first. A slot's frame is the number of its bit.</summary>
    public static void ShowBitFlags(List<FrameImage> slots, int bits)
    {
        uint left = (uint)Math.Max(0, bits);
        foreach (var slot in slots)
        {
            slot.IsVisible = left != 0;
            if (left == 0)
                continue;
            int highest = BitOperations.Log2(left);
            slot.CurrentFrame = highest;
            left ^= 1u << highest;
        }
    }
}
